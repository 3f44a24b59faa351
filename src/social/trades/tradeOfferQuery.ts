import { useQuery } from '@tanstack/react-query';
import { socialApi } from '@/api/socialApi';
import { useLang } from '@/i18n/localeStore';
import { isAccount, useSession } from '@/session/sessionStore';
import { noTradeRetry as retry } from '../noRetry';
import { TRADE_OFFER_KEY } from './tradeKeys';

/**
 * The spares of a card that can be given for a partner's. Refetched only when the sheet opens:
 * after a lost response, the next press must send the same spare.
 */
export function useTradeOffer(cardId: string | null, partnerSampleId: string | null = null) {
  const lang = useLang();
  const mayRead = useSession(isAccount);
  return useQuery({
    queryKey: [...TRADE_OFFER_KEY, cardId, partnerSampleId, lang],
    queryFn: () => socialApi.getTradeOffer(cardId ?? '', partnerSampleId ?? undefined),
    enabled: mayRead && cardId !== null,
    staleTime: 0,
    refetchOnReconnect: false,
    refetchOnWindowFocus: false,
    retry,
  });
}
