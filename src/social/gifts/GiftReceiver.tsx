import { useEffect } from 'react';
import { useLang } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { useWaitingGifts } from '../boxes/useBoxQueue';
import { runNowAndOnForeground } from '../nowAndOnReturnActions';
import { hasFirstCard } from './firstCard';
import { offerUnreachedGifts, prepareGiftBox, refreshMyGifts } from './giftActions';
import { giftBoxKeyToShow } from './giftBoxes';
import { usePassiveMe } from './giftsQuery';
import { useGiftsStore } from './giftsStore';

/** Loads gifts for the player, and prepares the next box. */
export function GiftReceiver() {
  const lang = useLang();
  const identity = useSession((session) => session.identity);
  const active = useSession(
    ({ sessionHydrated, accessToken, linking }) =>
      sessionHydrated && accessToken !== null && !linking,
  );
  const me = usePassiveMe();
  const key = giftBoxKeyToShow(useWaitingGifts());
  const unclaimed = useGiftsStore(({ local: { pending } }) =>
    pending && !pending.claimed ? pending.code : null,
  );
  const claims = key !== null && key === unclaimed && me !== null && !hasFirstCard(me);

  // biome-ignore lint/correctness/useExhaustiveDependencies: refetch for another player or language
  useEffect(() => {
    if (!active) return;
    return runNowAndOnForeground(() => {
      void refreshMyGifts();
      void offerUnreachedGifts();
    });
  }, [active, identity, lang]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: refetch for another player or language
  useEffect(() => {
    if (!active || key === null) return;
    return runNowAndOnForeground(() => void prepareGiftBox(key, claims));
  }, [active, identity, lang, key, claims]);

  return null;
}
