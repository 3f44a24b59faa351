import { replaceEqualDeep } from '@tanstack/react-query';
import type { InviteGift, MeInvite } from '@/contract/invites';
import { createPlayerStore } from './createPlayerStore';

/** Gifts earned with invites. They are shown one after another, each only once. */
type InviteGiftState = { gifts: InviteGift[]; shownGiftIds: readonly string[] };

const initial: InviteGiftState = { gifts: [], shownGiftIds: [] };
const useInviteGiftStore = createPlayerStore(initial);

export const useCurrentInviteGift = () => useInviteGiftStore((state) => state.gifts[0] ?? null);
export const getInviteGifts = () => useInviteGiftStore.getState().gifts;

/**
 * Also replaces gifts that are already in the queue: their texts follow the language. Keeps the same
 * array if there is nothing new, so that components do not re-render.
 */
function queueGifts(incoming: readonly InviteGift[]): void {
  useInviteGiftStore.setState(({ gifts, shownGiftIds }) => {
    const latest = new Map([...gifts, ...incoming].map((gift) => [gift.id, gift]));
    const waiting = [...latest.values()].filter(({ id }) => !shownGiftIds.includes(id));
    return { gifts: replaceEqualDeep(gifts, waiting) };
  });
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
