import type { InviteGift, MeInvite } from '@/contract/invites';
import { createPlayerStore } from './createPlayerStore';

/** Gifts earned through invites, shown one after another and each once. */
type InviteGiftState = { gifts: InviteGift[]; shownGiftIds: readonly string[] };

const initial: InviteGiftState = { gifts: [], shownGiftIds: [] };
const useInviteGiftStore = createPlayerStore(initial);

export const useCurrentInviteGift = () => useInviteGiftStore((state) => state.gifts[0] ?? null);
export const getInviteGifts = () => useInviteGiftStore.getState().gifts;

/** The very same queue when nothing new came. */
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
