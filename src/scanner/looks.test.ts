import { look, scanner, wardrobeLook } from '@/api/testing/records';
import { levelProgress, lookAloneColors, withLook } from './levelLook';
import { applySeenToLooks, applyWornToLooks } from './looksQuery';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

test('marks the looks that the scanner wears, and clears a removed sticker', () => {
  const looks = [
    wardrobeLook('plain', { worn: true }),
    wardrobeLook('red', { isNew: true }),
    wardrobeLook('sun', { place: 'sticker', worn: true }),
  ];
  const worn = applyWornToLooks({ looks, deviceLook: look('plain', true) }, look('red', true));
  expect(worn.looks.map((one) => one.worn)).toEqual([false, true, false]);
  const seen = applySeenToLooks(worn);
  expect([seen.deviceLook.hasNew, seen.looks[1]?.isNew]).toEqual([false, false]);
  expect(seen.looks[0]).toBe(worn.looks[0]);
});

test('previews a look on top of the current ones, or on a plain scanner', () => {
  const tokens = { fill: '#112233', glyph: 'ion:sunny' };
  const sun = wardrobeLook('sun', { place: 'sticker', tokens });
  const tried = withLook(look('red'), sun);
  expect([tried.body.id, tried.sticker?.id]).toEqual(['red', 'sun']);
  expect(lookAloneColors(sun)).toMatchObject({
    body: { face: '#231e19' },
    sticker: { fill: '#112233' },
  });
});

test.each([
  [50, 0, 100, 0.5],
  [30, 50, 100, -0.4],
  [50, 50, 50, 1],
  [900, 500, null, 1],
])(
  'calculates for %p XP between %p and %p a progress of %p',
  (totalXp, levelStartXp, nextLevelXp, progress) => {
    expect(levelProgress(scanner(totalXp, { levelStartXp, nextLevelXp }))).toBe(progress);
  },
);
