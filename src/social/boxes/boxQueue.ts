import { type GiftBoxRef, giftBoxKey, type WaitingGift } from '../gifts/giftBoxes';

/** A box to be opened. `at` is the time it was created, if known. */
export type BoxQueueEntry =
  | { kind: 'gift'; key: string; at: string | null }
  | { kind: 'trade'; id: string; at: string | null };
type WaitingTrade = { id: string; at: string | null };

export const giftQueueKey = (ref: GiftBoxRef) => `gift:${giftBoxKey(ref)}`;
export const tradeQueueKey = (id: string) => `trade:${id}`;
export const boxEntryKey = (entry: BoxQueueEntry) =>
  entry.kind === 'gift' ? `gift:${entry.key}` : tradeQueueKey(entry.id);

const timeOf = ({ at }: { at: string | null }): number => {
  const time = Date.parse(at ?? '');
  return Number.isNaN(time) ? Number.POSITIVE_INFINITY : time;
};

/** Gifts keep their order. A trade precedes the gifts that were sent after it. */
export function mergeBoxQueue(
  gifts: readonly WaitingGift[],
  trades: readonly WaitingTrade[],
): BoxQueueEntry[] {
  const waiting = [...trades].sort((one, other) => {
    const [first, second] = [timeOf(one), timeOf(other)];
    return first === second ? 0 : first - second;
  });
  const queue: BoxQueueEntry[] = [];
  for (const gift of gifts) {
    const sent = timeOf(gift);
    while (sent !== Number.POSITIVE_INFINITY && waiting[0] && timeOf(waiting[0]) < sent) {
      queue.push({ kind: 'trade', ...waiting.shift()! });
    }
    queue.push({ kind: 'gift', ...gift });
  }
  return [...queue, ...waiting.map((trade) => ({ kind: 'trade' as const, ...trade }))];
}

/** A gift can be shown only after its preview has loaded. A trade already includes its contents. */
export const dueBoxEntry = (queue: readonly BoxQueueEntry[], dueGift: string | null) =>
  queue.find((entry) => entry.kind === 'trade' || entry.key === dueGift) ?? null;

export const boxQueueAfter = (queue: readonly BoxQueueEntry[], current: string) =>
  queue.find((entry) => boxEntryKey(entry) !== current) ?? null;
