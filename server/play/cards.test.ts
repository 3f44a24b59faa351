import { ageOf } from './cards.ts';

test.each([
  ['a real find is as old as its record', 'CONFIRMED', 'lateJurassicLand', 166, 157],
  ['a real find from younger rock is as old as that rock', 'CONFIRMED', 'eoceneLand', 56, 33.9],
  ['a reconstruction is as old as its rock', 'INFERRED', 'lateJurassicLand', 163.5, 145],
] as const)('%s', (_, kind, layerId, firstMa, lastMa) => {
  expect(ageOf({ taxonId: 'araucaria', kind, layerId })).toEqual({ firstMa, lastMa });
});
