import { testPoint } from '@/points/testPoint';
import { mapSigns, unmergedSigns } from '../mapSigns';
import { createPoiMapClusterIndex } from '../pointClusters';
import { flagAppearAt, flagSign } from './firstFlag';

it.each([
  ['before it starts', -1, false, { discR: 0, discOp: 1, glyphOp: 0 }],
  ['at its largest', 0.6, false, { discR: 12, discOp: 1, glyphOp: 0.6 }],
  ['at the end', 2, false, { discR: 10, discOp: 1, glyphOp: 1 }],
  ['with reduced motion', 0.5, true, { discR: 10, discOp: 0.5, glyphOp: 0.5 }],
])('a flag pops in: %s', (_, t, reduceMotion, frame) => {
  expect(flagAppearAt(t, reduceMotion)).toEqual(frame);
});

describe('the sign that gets the flag', () => {
  const firstFinder = { state: 'me', month: null, showYear: false, mapFlag: true } as const;
  const points = [testPoint('p', { firstFinder }), testPoint('neighbour', { north: 60 })];
  const index = createPoiMapClusterIndex(points);
  const find = (targetId: string | null, step: number, id = 'p') => {
    const signs = mapSigns(points, { targetId, goalPointIds: null, drawAsField: true });
    return flagSign(unmergedSigns(signs, index, step), id)?.point.id ?? null;
  };

  it.each([
    ['is not in a cluster', null, 16, 'p'],
    ['is in a cluster', null, 12, null],
    ['is selected, and so never clustered', 'p', 12, 'p'],
  ])('%s', (_, targetId, step, id) => {
    expect(find(targetId, step)).toBe(id);
  });

  it('is null if the point has no flag or is unknown', () => {
    expect(find(null, 16, 'neighbour')).toBeNull();
    expect(find(null, 16, 'elsewhere')).toBeNull();
  });
});
