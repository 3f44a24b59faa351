import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { GiftOpenedNotice } from '@/contract/gifts';
import { useToastStore } from '@/foundation/toastStore';
import { capitalized } from '@/i18n/capitalized';
import type { Translate } from '@/i18n/translate';
import { markGiftsOpenedSeen } from './giftActions';
import { useGiftOpenedNotices } from './giftsQuery';

function openedText(t: Translate, [first, ...others]: GiftOpenedNotice[]): string {
  if (!first || others.length > 0) {
    return t('gifts.toast.openedMany', { count: others.length + (first ? 1 : 0) });
  }
  const { friend, outcome } = first;
  return t('gifts.toast.opened', {
    name: friend.name || capitalized(t('invite.nameFallback')),
    result: t(`gifts.toast.result.${outcome === 'newCard' ? 'newCell' : outcome}`),
  });
}

/** Tells on the map what friends have found in the player's gifts. */
export function GiftOpenedToasts() {
  const { t } = useTranslation();
  const notices = useGiftOpenedNotices();
  const onMap = usePathname() === '/';
  const told = useRef(new Set<string>()).current;
  useEffect(() => {
    const fresh = onMap ? notices.filter(({ id }) => !told.has(id)) : [];
    if (fresh.length === 0) return;
    for (const { id } of fresh) told.add(id);
    useToastStore.getState().show(openedText(t, fresh), 'plain', { icon: 'gift' });
    markGiftsOpenedSeen(fresh.map(({ id }) => id));
  }, [onMap, notices, t, told]);
  return null;
}
