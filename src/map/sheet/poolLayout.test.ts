import { testCreature, testPreview } from '@/points/testPoint';
import { layoutKey, modeOf, startedRareOf } from './poolLayout';

const ammonite = testCreature('Ammonites');

it.each([
  ['not told yet', null, 'closer'],
  ['told only how many', testPreview({ poolTotal: 3 }), 'closer'],
  ['nobody', testPreview(), 'none'],
  ['somebody', testPreview({ poolTotal: 3, pool: [ammonite] }), 'pool'],
])('who is at the point: %s', (_name, preview, expected) => {
  expect(modeOf(preview)).toBe(expected);
});

it('draws the plates anew only when other ones stand there', () => {
  const here = (rest = {}, total = 3) =>
    layoutKey(testPreview({ poolTotal: total, pool: [{ ...ammonite, ...rest }] }));
  expect(here({ ownedCopies: 1 })).toBe(here());
  expect(here({ kind: 'INFERRED' })).not.toBe(here());
  expect(here({ taxonName: 'Phacops' })).not.toBe(here());
  expect(here({}, 4)).not.toBe(here());
});

it.each([
  ['nobody next', null, false],
  ['whole at once', { samplesCollected: 0, samplesRequired: 1 }, false],
  ['not begun', { samplesCollected: 0, samplesRequired: 5 }, false],
  ['begun', { samplesCollected: 2, samplesRequired: 5 }, true],
  ['finished', { samplesCollected: 5, samplesRequired: 5 }, false],
  ['not told', {}, false],
])('a rare creature under way: %s', (_name, samples, expected) => {
  const entry = samples && { ...ammonite, ...samples };
  expect(startedRareOf(entry)).toEqual(expected ? entry : null);
});
