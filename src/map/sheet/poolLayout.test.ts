import { testCreature, testPreview } from '@/points/testPoint';
import { layoutKey, modeOf, startedRareOf } from './poolLayout';

const ammonite = testCreature('Ammonites');

it.each([
  ['no preview yet', null, 'closer'],
  ['only the number known', testPreview({ poolTotal: 3 }), 'closer'],
  ['no creatures', testPreview(), 'none'],
  ['some creatures', testPreview({ poolTotal: 3, pool: [ammonite] }), 'pool'],
])('chooses the content of the pool block: %s', (_name, preview, expected) => {
  expect(modeOf(preview)).toBe(expected);
});

it('has a new layout key only if the plates change', () => {
  const here = (rest = {}, total = 3) =>
    layoutKey(testPreview({ poolTotal: total, pool: [{ ...ammonite, ...rest }] }));
  expect(here({ ownedCopies: 1 })).toBe(here());
  expect(here({ kind: 'INFERRED' })).not.toBe(here());
  expect(here({ taxonName: 'Phacops' })).not.toBe(here());
  expect(here({}, 4)).not.toBe(here());
});

it.each([
  ['no next creature', null, false],
  ['complete with one part', { samplesCollected: 0, samplesRequired: 1 }, false],
  ['no parts yet', { samplesCollected: 0, samplesRequired: 5 }, false],
  ['some parts', { samplesCollected: 2, samplesRequired: 5 }, true],
  ['all parts', { samplesCollected: 5, samplesRequired: 5 }, false],
  ['unknown', {}, false],
])('a rare creature with some parts found: %s', (_name, samples, expected) => {
  const entry = samples && { ...ammonite, ...samples };
  expect(startedRareOf(entry)).toEqual(expected ? entry : null);
});
