import type { GiftOpenedNotice } from '@/contract/gifts';

/** The end of the name of the text that tells what a gift has become. */
export const toastResultKey = (outcome: GiftOpenedNotice['outcome']) =>
  outcome === 'newCard' ? 'newCell' : outcome;

export type OpenedToast =
  | { kind: 'one'; notice: GiftOpenedNotice; friendId: string | null }
  | { kind: 'many'; count: number };

/** What is told of gifts that friends have opened: one by its outcome, several by their number. */
export function openedToastOf(notices: readonly GiftOpenedNotice[]): OpenedToast | null {
  const [notice, ...others] = notices;
  if (!notice) return null;
  return others.length > 0
    ? { kind: 'many', count: notices.length }
    : { kind: 'one', notice, friendId: notice.friend.id };
}
