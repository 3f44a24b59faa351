import { type BoxQueueEntry, boxEntryKey, dueBoxEntry, mergeBoxQueue } from './boxQueue';

const gift = (key: string, at: string | null) => ({ key, at });
const trade = (id: string, at: string | null) => ({ id, at });
const minute = (minutes: number) => new Date(minutes * 60_000).toISOString();
const keys = (queue: BoxQueueEntry[]) => queue.map(boxEntryKey).join(' ');

test.each([
  ['the link first', [gift('LINK', null)], [trade('a', minute(1))], 'gift:LINK trade:a'],
  [
    'a gift of the same time first',
    [gift('g', minute(1))],
    [trade('a', minute(1))],
    'gift:g trade:a',
  ],
  ['an earlier trade first', [gift('g', minute(2))], [trade('a', minute(1))], 'trade:a gift:g'],
  [
    'trades by their time, those without one last',
    [gift('g', minute(2))],
    [trade('?', 'x'), trade('c', minute(3)), trade('a', minute(1)), trade('??', null)],
    'trade:a gift:g trade:c trade:? trade:??',
  ],
])('merges gifts and trades into one queue: %s', (_, gifts, trades, expected) => {
  expect(keys(mergeBoxQueue(gifts, trades))).toBe(expected);
});

test('shows a trade before a gift that is not ready', () => {
  const queue = mergeBoxQueue([gift('g', null)], [trade('a', minute(1))]);
  expect(dueBoxEntry(queue, null)).toMatchObject({ id: 'a' });
  expect(dueBoxEntry(queue, 'g')).toMatchObject({ key: 'g' });
  expect(dueBoxEntry([], 'g')).toBeNull();
});
