import { noteWalkCallNotNow, parseWalkCallAsk, serializeWalkCallAsk } from './walkCallAsk';

const unasked = { notNow: 0, lastNotNowAt: null, settled: false };
const decided = { ...unasked, settled: true };

test.each([
  [null, unasked],
  ['{"notNow":-3}', unasked],
  ['[]', unasked],
  ['{"notNow":2,"lastNotNowAt":"today","settled":1}', { ...unasked, notNow: 2 }],
  ['7', decided],
  ['null', decided],
  ['not json', decided],
])('parses the stored text %s', (stored, ask) => {
  expect(parseWalkCallAsk(stored)).toEqual(ask);
});

test('counts how often the player postponed the question', () => {
  const again = noteWalkCallNotNow(noteWalkCallNotNow(unasked, 5), 9);
  expect(parseWalkCallAsk(serializeWalkCallAsk(again))).toEqual({
    notNow: 2,
    lastNotNowAt: 9,
    settled: false,
  });
});
