import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { onServerReturn } from '@/api/serverReturn';
import { useHasOpenOverlay } from '@/foundation/openOverlaysStore';
import { useTimeout } from '@/foundation/useTimeout';
import { useLang } from '@/i18n/localeStore';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { INVITE_WALL_ACTION, useLoginRetryHandler } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';
import { openTradeBox } from './boxes/openBoxActions';
import { useWaitingGifts } from './boxes/useBoxQueue';
import { offerUnreachedGifts, prepareGiftBox, refreshMyGifts } from './gifts/giftActions';
import { giftBoxKeyToShow } from './gifts/giftBoxes';
import { hasFirstCard, usePassiveMe } from './gifts/giftsQuery';
import { useGiftsStore } from './gifts/giftsStore';
import { usePendingInviteCode } from './invites/inviteStore';
import { showInvite } from './invites/openInviteActions';
import { captureInstallReferrer, redeemWaitingCodes } from './invites/redeemInviteActions';
import { retellSeenGifts } from './invites/useInviteGiftBox';
import { useMeInvite } from './invites/useMeInvite';
import {
  continueTradeAfterSignIn,
  parseTradeRetry,
  TRADE_WALL_ACTION,
  useGiveBackLoginRetry,
} from './signInActions';
import { refreshIncomingTrades } from './trades/incomingTradesQuery';
import { refreshUnseenTrades } from './trades/tradesScreenQuery';
import { useTradesStore } from './trades/tradesStore';
import { useUnseenTrades } from './unseenStore';

/** Loads gifts for the player, and prepares the next box. */
export function GiftReceiver() {
  const me = usePassiveMe();
  const key = giftBoxKeyToShow(useWaitingGifts());
  const unclaimed = useGiftsStore(({ local: { pending } }) =>
    pending && !pending.claimed ? pending.code : null,
  );
  const claims = key !== null && key === unclaimed && me !== null && !hasFirstCard(me);

  useNowAndOnReturn(() => {
    void refreshMyGifts();
    void offerUnreachedGifts();
  });
  useNowAndOnReturn(
    () => void (key !== null && prepareGiftBox(key, claims)),
    key && `${key} ${claims}`,
  );
  useGiveBackLoginRetry();
  return null;
}

/**
 * Loads trades that other players made with the player's shelf, and trades whose response was lost.
 */
export function TradeReceiver() {
  useNowAndOnReturn(() => {
    void refreshIncomingTrades({ fresh: false });
    void refreshUnseenTrades();
  });
  useEffect(
    () =>
      network.subscribe((online) => {
        if (online) void refreshUnseenTrades();
      }),
    [],
  );
  useLoginRetryHandler(TRADE_WALL_ACTION, ({ params }) => {
    void continueTradeAfterSignIn(parseTradeRetry(params));
  });
  useLateBox();
  return null;
}

/** After a trade with a response, the trades screen opens the box within this time. */
const patienceMs = 1000;

/**
 * Opens the box of a trade whose response was lost, while the trades screen is visible. Elsewhere
 * the box waits.
 */
function useLateBox(): void {
  const isLaidOver = useHasOpenOverlay();
  const looks = usePathname() === '/trades' && !isLaidOver;
  const { boxes, shownIds } = useTradesStore();
  const late = useUnseenTrades(({ kept }) =>
    kept.find(({ tradeId }) => tradeId && boxes[tradeId] && !shownIds.includes(tradeId)),
  )?.tradeId;
  useTimeout(() => late && openTradeBox(late), looks && late ? patienceMs : null, late);
}

/**
 * Redeems a friend's code as soon as there is a session, and reports gifts that the player has
 * seen.
 */
export function InviteRedeemer() {
  const code = usePendingInviteCode();
  const gifts = useMeInvite()?.gifts;
  useEffect(() => void captureInstallReferrer(), []);
  useNowAndOnReturn(() => retellSeenGifts(gifts ?? []), gifts ?? null);
  useNowAndOnReturn(() => void redeemWaitingCodes(), code);
  useLoginRetryHandler(INVITE_WALL_ACTION, showInvite);
  return null;
}

/**
 * Calls `act` as soon as there is a player, and whenever the app returns to the foreground or the
 * server responds again. Calls it again for another player, language or `subject`; not while
 * `subject` is null.
 */
function useNowAndOnReturn(act: () => void, subject: unknown = 'always'): void {
  const lang = useLang();
  const identity = useSession((session) => session.identity);
  const isPlaying = useSession(
    ({ sessionHydrated, accessToken, linking }) =>
      sessionHydrated && accessToken !== null && !linking,
  );
  const run = useEffectEvent(act);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for another player or language
  useEffect(() => {
    if (!isPlaying || subject === null) return;
    run();
    const ends = [
      onServerReturn(run),
      appState.subscribe((state) => {
        if (state === 'active') run();
      }),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [isPlaying, identity, lang, subject]);
}
