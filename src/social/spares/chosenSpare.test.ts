import { keepChosen } from './spareWords';

const spares = (ids: string) => [...ids].map((sampleId) => ({ sampleId }));

it('keeps the same spare after a refetch, and reports when another one has replaced it', () => {
  const first = keepChosen(spares('abc'), null, 'b');
  expect(first).toEqual({ sampleId: 'b', index: 1, replaced: 0 });
  expect(keepChosen(spares('abc'), null, 'x')).toMatchObject({ sampleId: 'a' });

  expect(keepChosen(spares('bc'), first, 'c')).toEqual({ sampleId: 'b', index: 0, replaced: 0 });
  expect(keepChosen(spares('ac'), first, 'a')).toEqual({ sampleId: 'c', index: 1, replaced: 1 });
  expect(keepChosen(spares('a'), first, 'a')).toEqual({ sampleId: 'a', index: 0, replaced: 1 });
  expect(keepChosen([], first, null)).toBe(first);
});
