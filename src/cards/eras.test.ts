import { eraFieldColor, mixInk, slabFill } from './eraColors';
import { ageSegments, ERA_ORDER, eras, eraToken, leadSegment } from './eras';

it('finds an era in any letter case, and returns the unknown era for anything else', () => {
  expect(['jurassic', 'Jurassic', 'JURASSIC'].map(eraToken)).toEqual(Array(3).fill(eras.JURASSIC));
  for (const other of ['Late Jurassic', 'unknown', '', 'toString', null, undefined]) {
    expect(eraToken(other)).toBe(eras.UNKNOWN);
  }
  expect(eras.QUATERNARY.wash).toBe('rgba(237, 236, 138, 0.14)');
});

it('leaves no gap between the eras', () => {
  const bounds = ERA_ORDER.map((key) => eras[key]);
  bounds.slice(1).forEach((era, index) => {
    expect(era.startMa).toBe(bounds[index]?.endMa);
  });
});

it.each([
  [150, 66, { JURASSIC: 5, CRETACEOUS: 79 }],
  [66, 150, { JURASSIC: 5, CRETACEOUS: 79 }],
  [145, 66, { CRETACEOUS: 79 }],
  [5, -1, { NEOGENE: 2.42, QUATERNARY: 2.58 }],
  [100, 100, {}],
  [0, -3, {}],
  [Number.NaN, 66, {}],
])('splits %d to %d million years into eras', (from, to, expected) => {
  const spans = ageSegments(from, to).map(({ key, spanMa }) => [key, Number(spanMa.toFixed(6))]);
  expect(Object.fromEntries(spans)).toEqual(expected);
});

it('picks the longest segment, or the oldest if several are equal', () => {
  expect(leadSegment(ageSegments(150, 66))?.key).toBe('CRETACEOUS');
  expect(leadSegment(ageSegments(150, 140))?.key).toBe('JURASSIC');
  expect(leadSegment([])).toBeNull();
});

it('mixes, lifts and blends colours', () => {
  expect([mixInk('#AABBCC', '#112233', -1), mixInk('#AABBCC', '#112233', 1.5)]).toEqual([
    '#aabbcc',
    '#112233',
  ]);
  expect(eraFieldColor('#000000')).toBe('#646464');
  for (const key of ERA_ORDER) expect(eraFieldColor(eras[key].ink)).toBe(eras[key].ink);
  expect(slabFill(eras.CRETACEOUS.ink)).toBe('#517633');
});
