import { grainShapes } from './grainShapes';
import { rockLabelKey, rockStyle, rocks, shiftInk } from './rockCatalogue';

it.each([
  ['limestone', 'beds', 'rock.LIMESTONE'],
  ['COAL', 'sheen', 'rock.COAL'],
  ['breccia', 'none', 'rock.missing'],
  ['', 'none', 'rock.missing'],
  [null, 'none', 'rock.missing'],
])('describes the rock %j', (key, geometry, label) => {
  expect([rockStyle(key).geometry, rockLabelKey(key)]).toEqual([geometry, label]);
});

it('gives each rock a different grain, with every mark inside the slab', () => {
  const used = Object.values(rocks).map(({ geometry }) => geometry);
  expect(used.toSorted()).toEqual(Object.keys(grainShapes).toSorted());
  const marks = Object.values(grainShapes).flat();
  expect(marks).toHaveLength(144);
  for (const mark of marks) {
    expect(mark.cy).toBeGreaterThan(0);
    expect(mark.cy).toBeLessThan(1);
  }
});

it('tints a slab only if the rock has a colour', () => {
  expect([shiftInk('warm'), shiftInk('none'), shiftInk('purple')]).toEqual(['#C08A4A', null, null]);
});
