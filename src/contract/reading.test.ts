import {
  anything,
  flag,
  type Kind,
  latitude,
  listOf,
  longitude,
  moment,
  number,
  oneBy,
  oneOf,
  pairOf,
  pieces,
  record,
  text,
  wholeListOf,
  word,
} from './reading';

const find = record({ id: word.needed, copies: number.or(1), at: moment.orNull });
const fact = oneBy('kind', { none: {}, age: { ma: number.needed } }, { step: number });
const sight = oneBy('kind', { near: { m: number.needed }, other: {} }, { step: number });
const whole = { id: 'a', copies: 3, at: '2026-05-01T08:00:00Z' };

test.each<[what: string, kind: Kind<unknown>, given: unknown, read: unknown]>([
  ['a text', text, '', ''],
  ['no text', text, 4, undefined],
  ['a blank word', word, ' ', undefined],
  ['no number', number, '4', undefined],
  ['more than a number holds', number, JSON.parse('1e999'), undefined],
  ['more pieces than a phone can draw', pieces, 4e9, 100],
  ['no flag', flag, 'true', undefined],
  ['a moment', moment, '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z'],
  ['a moment without a zone', moment, '2026-05-01T08:00', '2026-05-01T08:00'],
  ['a day', moment, '2026-05-01', '2026-05-01'],
  ['a moment of a database', moment, '2026-05-01 08:00:00+00', '2026-05-01T08:00:00+00:00'],
  ['one with a short zone', moment, '2026-05-01T08:00:00.25-0330', '2026-05-01T08:00:00.25-03:30'],
  ['one in small letters', moment, '2026-05-01t08:00z', '2026-05-01T08:00Z'],
  ['no moment', moment, 'soon', undefined],
  ['a pole', latitude, -90, -90],
  ['beyond the pole', latitude, 90.1, undefined],
  ['beyond the date line', longitude, -181, undefined],
  ['a place', pairOf(longitude, latitude), [180, 90], [180, 90]],
  ['half a place', pairOf(longitude, latitude), [180], undefined],
  ['a choice', oneOf('a', 2), 2, 2],
  ['another choice', oneOf('a', 2), 'constructor', undefined],
  ['a choice where others may come', oneOf('a', 2).orNew, 2, 2],
  ['a word of a later version', oneOf('a', 2).orNew, 'constructor', 'constructor'],
  ['no word at all', oneOf('a', 2).orNew, 3, undefined],

  ['a list with what is none of it', listOf(find), [null, whole, 'odd', {}], [whole]],
  ['a list that means something by its places', wholeListOf(number), [1, null], undefined],
  ['no list', wholeListOf(number), null, undefined],

  ['no record', find, [], undefined],
  ['a record without what it needs', find, { copies: 2 }, undefined],
  ['a record with little else', find, { id: 'a', copies: null }, { id: 'a', copies: 1, at: null }],
  ['fields that nobody names', find, { ...whole, more: 1 }, { ...whole, more: 1 }],
  ['one of several', fact, { kind: 'age', ma: 5 }, { kind: 'age', ma: 5, step: 0 }],
  ['one without its own', fact, { kind: 'age', step: 1 }, undefined],
  ['one that is not known', fact, { kind: 'toString', step: 1 }, undefined],
  ['one of a later version', sight, { kind: 'toString', step: 1 }, { kind: 'other', step: 1 }],
  ['one without its own, where others may come', sight, { kind: 'near' }, undefined],
  ['one that nothing tells apart', sight, { step: 1 }, undefined],
])('reads %s', (_, kind, given, read) => {
  expect(kind.read(given)).toEqual(read);
});

test('what is whole comes back as it was, and what is not stays untouched', () => {
  const list = [whole];
  expect(listOf(find).read(list)).toBe(list);
  const odd = Object.freeze({ id: 'a' });
  expect(find.read(odd)).toEqual({ id: 'a', copies: 1, at: null });
});

test('absent and null are told apart where they differ', () => {
  const me = record({
    kit: find.orNull.optional,
    grant: find.optional,
    rest: anything.optional,
  });
  expect(me.read({ kit: null })).toEqual({ kit: null });
  expect(me.read({ kit: 'odd', grant: null })).toEqual({ kit: undefined, grant: undefined });
});

test('a record that is absent holds what stands for its fields, unless it needs one', () => {
  const counts = record({ totals: record({ cards: number, marks: listOf(text) }) });
  expect(record({ counts }).read({})).toEqual({ counts: { totals: { cards: 0, marks: [] } } });
  expect(record({ find }).read({})).toBeUndefined();
});
