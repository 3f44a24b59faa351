import { useEffect } from 'react';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { nowAndOnReturn } from '../nowAndOnReturnActions';
import { canTrade, refreshIncomingTrades } from './incomingTradesQuery';

/** Learns of spares that others have taken off the player's shelf. */
export function TradeReceiver() {
  const lang = useLocaleStore((state) => state.lang);
  const identity = useSession((session) => session.identity);
  const active = useSession(canTrade);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another player or language asks anew
  useEffect(() => {
    if (!active) return;
    return nowAndOnReturn(() => void refreshIncomingTrades({ fresh: false }));
  }, [active, identity, lang]);
  return null;
}
