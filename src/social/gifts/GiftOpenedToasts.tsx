import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { GiftOpenedNotice, OpenedOutcome } from '@/contract/gifts';
import { isKnownCode } from '@/contract/unknownCode';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { useToastStore } from '@/foundation/toastStore';
import type { KeySuffix } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { openFriendSheet, openFriendsScreen } from '../friends/friendSheetStore';
import { useGiftOpenedNotices } from './giftsQuery';
import { useMarkGiftsOpenedSeen } from './sentGiftsQuery';

function openedText(t: Translate, toast: OpenedToast): string {
  if (toast.kind === 'many') return t('gifts.toast.openedMany', { count: toast.count });
  const { friend, outcome } = toast.notice;
  const result = toastResultKey(outcome);
  if (result === null) return t('gifts.toast.openedMany', { count: 1 });
  return t('gifts.toast.opened', {
    name: friend.name || t('invite.nameFallback'),
    result: t(`gifts.toast.result.${result}`),
  });
}

/** The toast may lie over a sheet or modal, which would cover the screen. */
function showFriends(): void {
  dismissOverlays();
  openFriendsScreen();
}

/** The screen that a press opens; none if the friend was removed. */
function openedLead(toast: OpenedToast): (() => void) | undefined {
  if (toast.kind === 'many') return showFriends;
  const { friendId, notice } = toast;
  const { name } = notice.friend;
  return friendId === null ? undefined : () => openFriendSheet(friendId, { name });
}

/** Toast on the map with what friends found in the player's gifts. */
export function GiftOpenedToasts() {
  const { t } = useTranslation();
  const notices = useGiftOpenedNotices();
  const onMap = usePathname() === '/';
  const told = useRef(new Set<string>()).current;
  const { mutate: markSeen } = useMarkGiftsOpenedSeen();
  useEffect(() => {
    const fresh = onMap ? notices.filter(({ id }) => !told.has(id)) : [];
    const toast = openedToastOf(fresh);
    if (!toast) return;
    for (const { id } of fresh) told.add(id);
    const onPress = openedLead(toast);
    useToastStore.getState().show(openedText(t, toast), 'plain', { icon: 'gift', onPress });
    markSeen(fresh.map(({ id }) => id));
  }, [onMap, notices, t, told, markSeen]);
  return null;
}

const results: Record<OpenedOutcome, KeySuffix<'gifts.toast.result'>> = {
  newCard: 'newCell',
  gold: 'gold',
  extra: 'extra',
  sample: 'sample',
  brighter: 'brighter',
};

/** Translation key suffix for the result of a gift; null if there is no text for it. */
const toastResultKey = (outcome: GiftOpenedNotice['outcome']) =>
  outcome !== null && isKnownCode(outcome, results) ? results[outcome] : null;

type OpenedToast =
  | { kind: 'one'; notice: GiftOpenedNotice; friendId: string | null }
  | { kind: 'many'; count: number };

/** Toast for gifts that friends have opened: one gift with its result, several as a count. */
function openedToastOf(notices: readonly GiftOpenedNotice[]): OpenedToast | null {
  const [notice, ...others] = notices;
  if (!notice) return null;
  return others.length > 0
    ? { kind: 'many', count: notices.length }
    : { kind: 'one', notice, friendId: notice.friend.id };
}
