import type { GiftOpenedNotice, OpenedOutcome } from '@/contract/gifts';
import { isKnownCode } from '@/contract/unknownCode';
import type { KeySuffix } from '@/i18n/textKeys';

const results: Record<OpenedOutcome, KeySuffix<'gifts.toast.result'>> = {
  newCard: 'newCell',
  gold: 'gold',
  extra: 'extra',
  sample: 'sample',
  brighter: 'brighter',
};

/** Translation key suffix for the result of a gift; null if there is no text for it. */
export const toastResultKey = (outcome: GiftOpenedNotice['outcome']) =>
  outcome !== null && isKnownCode(outcome, results) ? results[outcome] : null;

export type OpenedToast =
  | { kind: 'one'; notice: GiftOpenedNotice; friendId: string | null }
  | { kind: 'many'; count: number };

/** Toast for gifts that friends have opened: one gift with its result, several as a count. */
export function openedToastOf(notices: readonly GiftOpenedNotice[]): OpenedToast | null {
  const [notice, ...others] = notices;
  if (!notice) return null;
  return others.length > 0
    ? { kind: 'many', count: notices.length }
    : { kind: 'one', notice, friendId: notice.friend.id };
}
