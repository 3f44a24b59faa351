import type { InviteGift, MeInvite } from '@/contract/invites';
import { createPlayerStore } from './createPlayerStore';

/** Gifts earned with invites. They are shown one after another, each only once. */
type InviteGiftState = { gifts: InviteGift[]; shownGiftIds: readonly string[] };

const initial: InviteGiftState = { gifts: [], shownGiftIds: [] };
const useInviteGiftStore = createPlayerStore(initial);

export const useCurrentInviteGift = () => useInviteGiftStore((state) => state.gifts[0] ?? null);
export const getInviteGifts = () => useInviteGiftStore.getState().gifts;

/** Returns the same array if there is nothing new, so that components do not re-render. */
function mergeInviteGifts(
  queue: InviteGift[],
  incoming: readonly InviteGift[],
  shownIds: readonly string[],
): InviteGift[] {
  const known = new Set([...shownIds, ...queue.map(({ id }) => id)]);
  const added: InviteGift[] = [];
  for (const gift of incoming) {
    if (known.has(gift.id)) continue;
    known.add(gift.id);
    added.push(gift);
  }
  return added.length > 0 ? [...queue, ...added] : queue;
}

function queueGifts(incoming: readonly InviteGift[]): void {
  useInviteGiftStore.setState(({ gifts, shownGiftIds }) => ({
    gifts: mergeInviteGifts(gifts, incoming, shownGiftIds),
  }));
}

export const applyMeInviteGifts = (invite: MeInvite | null | undefined) =>
  queueGifts(invite?.gifts ?? []);
export const applyScanInviteGift = (invite: { gift: InviteGift | null } | null | undefined) =>
  applyRedeemGift(invite?.gift);
export const applyRedeemGift = (gift: InviteGift | null | undefined) =>
  queueGifts(gift ? [gift] : []);

export function takeInviteGift(id: string): void {
  useInviteGiftStore.setState(({ gifts, shownGiftIds }) => ({
    gifts: gifts.filter((gift) => gift.id !== id),
    shownGiftIds: [...shownGiftIds, id],
  }));
}
