import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { useHasOpenOverlay } from '@/foundation/openOverlaysStore';
import { useTimeout } from '@/foundation/useTimeout';
import { network } from '@/platform/network/network';
import { useLoginRetryHandler } from '@/session/loginWall';
import { openTradeBox } from '../boxes/openBoxActions';
import { continueTradeAfterSignIn, parseTradeRetry, TRADE_WALL_ACTION } from '../signInActions';
import { useUnseenTrades } from '../unseenStore';
import { useNowAndOnForeground } from '../useNowAndOnForeground';
import { refreshIncomingTrades } from './incomingTradesQuery';
import { refreshUnseenTrades } from './tradesScreenQuery';
import { useTradesStore } from './tradesStore';

/**
 * Loads trades that other players made with the player's shelf, and trades whose response was lost.
 */
export function TradeReceiver() {
  useNowAndOnForeground(() => {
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
