import {
  anything,
  cappedCount,
  discriminatedUnion,
  flag,
  latitude,
  listOf,
  longitude,
  moment,
  nonEmptyText,
  number,
  object,
  oneOf,
  pairOf,
  type Schema,
  strictListOf,
  text,
} from './schema';

const find = object({ id: nonEmptyText.required, copies: number.default(1), at: moment.orNull });
const fact = discriminatedUnion(
  'kind',
  { none: {}, age: { ma: number.required } },
  { step: number },
);
const sight = discriminatedUnion(
  'kind',
  { near: { m: number.required }, other: {} },
  { step: number },
);
const whole = { id: 'a', copies: 3, at: '2026-05-01T08:00:00Z' };

test.each<[what: string, kind: Schema<unknown>, given: unknown, read: unknown]>([
  ['a text', text, '', ''],
  ['a number as a text', text, 4, undefined],
  ['a blank text where one is required', nonEmptyText, ' ', undefined],
  ['a text as a number', number, '4', undefined],
  ['an infinite number', number, JSON.parse('1e999'), undefined],
  ['a count above the limit', cappedCount, 4e9, 100],
  ['a text as a flag', flag, 'true', undefined],
  ['a timestamp', moment, '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z'],
  ['a timestamp without a zone', moment, '2026-05-01T08:00', '2026-05-01T08:00'],
  ['a date', moment, '2026-05-01', '2026-05-01'],
  ['a timestamp with a space', moment, '2026-05-01 08:00:00+00', '2026-05-01T08:00:00+00:00'],
  [
    'a timestamp with a short zone',
    moment,
    '2026-05-01T08:00:00.25-0330',
    '2026-05-01T08:00:00.25-03:30',
  ],
  ['a timestamp in lower case', moment, '2026-05-01t08:00z', '2026-05-01T08:00Z'],
  ['an invalid timestamp', moment, 'soon', undefined],
  ['the latitude of a pole', latitude, -90, -90],
  ['a latitude beyond the pole', latitude, 90.1, undefined],
  ['a longitude beyond the date line', longitude, -181, undefined],
  ['a pair', pairOf(longitude, latitude), [180, 90], [180, 90]],
  ['half a pair', pairOf(longitude, latitude), [180], undefined],
  ['a known value', oneOf('a', 2), 2, 2],
  ['an unknown value', oneOf('a', 2), 'constructor', undefined],
  ['a known code where unknown ones are allowed', oneOf('a', 2).orUnknown, 2, 2],
  ['an unknown code where it is allowed', oneOf('a', 2).orUnknown, 'constructor', 'constructor'],
  ['a number as an unknown code', oneOf('a', 2).orUnknown, 3, undefined],

  ['a list with invalid items', listOf(find), [null, whole, 'odd', {}], [whole]],
  ['a strict list with an invalid item', strictListOf(number), [1, null], undefined],
  ['null as a list', strictListOf(number), null, undefined],

  ['a list as an object', find, [], undefined],
  ['an object without a required field', find, { copies: 2 }, undefined],
  [
    'an object without its optional fields',
    find,
    { id: 'a', copies: null },
    { id: 'a', copies: 1, at: null },
  ],
  ['an object with additional fields', find, { ...whole, more: 1 }, { ...whole, more: 1 }],
  ['a case of a union', fact, { kind: 'age', ma: 5 }, { kind: 'age', ma: 5, step: 0 }],
  ['a case without its required field', fact, { kind: 'age', step: 1 }, undefined],
  ['an unknown case', fact, { kind: 'toString', step: 1 }, undefined],
  [
    'an unknown case where `other` exists',
    sight,
    { kind: 'toString', step: 1 },
    { kind: 'other', step: 1 },
  ],
  ['a case without its required field, where `other` exists', sight, { kind: 'near' }, undefined],
  ['a union without its discriminator', sight, { step: 1 }, undefined],
])('parses %s', (_, kind, given, read) => {
  expect(kind.read(given)).toEqual(read);
});

test('returns valid input unchanged, and never modifies incomplete input', () => {
  const list = [whole];
  expect(listOf(find).read(list)).toBe(list);
  const odd = Object.freeze({ id: 'a' });
  expect(find.read(odd)).toEqual({ id: 'a', copies: 1, at: null });
});

test('distinguishes absent and null in optional nullable fields', () => {
  const me = object({
    kit: find.orNull.optional,
    grant: find.optional,
    rest: anything.optional,
  });
  expect(me.read({ kit: null })).toEqual({ kit: null });
  expect(me.read({ kit: 'odd', grant: null })).toEqual({ kit: undefined, grant: undefined });
});

test("fills an absent object with its fields' defaults, unless a field is required", () => {
  const counts = object({ totals: object({ cards: number, marks: listOf(text) }) });
  expect(object({ counts }).read({})).toEqual({ counts: { totals: { cards: 0, marks: [] } } });
  expect(object({ find }).read({})).toBeUndefined();
});
