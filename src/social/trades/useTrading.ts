import { useState } from 'react';
import type { TradePair } from '@/contract/trades';
import { hapticPartSnap } from '@/foundation/haptics';
import { useTimeout } from '@/foundation/useTimeout';
import { trades } from '@/tokens/screens';
import { openTradeBox } from '../boxes/openBoxActions';
import { useChosenSpare } from '../spares/useChosenSpare';
import { useSheetTask } from '../useSheetTask';
import { classifyTradeError, failureEndsSheet, type TradeFailure } from './tradeFailure';
import { useTradeOffer } from './tradeShelfQuery';
import { useMakeTrade } from './tradesScreenQuery';

const noSpares: never[] = [];

/** State and actions of the sheet for one pair. */
export function useTrading(pair: TradePair, onClose: () => void) {
  const { cardId } = pair.mine;
  const offer = useTradeOffer(cardId, pair.partnerSampleId);
  const samples = offer.data?.samples ?? noSpares;
  const chosen = useChosenSpare(samples, offer.data?.defaultSampleId ?? null);
  const trade = useMakeTrade();
  const { sending, start, end, finish, sheet } = useSheetTask(onClose);
  const [refused, setRefused] = useState<TradeFailure | null>(null);
  const over = refused !== null && failureEndsSheet(refused);

  useTimeout(() => finish(), over ? trades.sheet.takenMs : null);

  const fail = (error: unknown) => {
    const failure = classifyTradeError(error);
    end();
    if (failure.kind === 'guest') return;
    if (failure.kind === 'disabled') return finish();
    if (failure.kind === 'traded') {
      // The partner has just made the same trade: open its box.
      const { tradeId } = failure;
      return finish(tradeId === null ? null : () => openTradeBox(tradeId));
    }
    if (failure.kind === 'pairTaken') hapticPartSnap();
    setRefused(failure);
  };

  const swap = async () => {
    if (over || chosen.rests || !start('main')) return;
    setRefused(null);
    const spare = chosen.spare ? { sampleId: chosen.spare.sampleId } : { cardId };
    try {
      const { box } = await trade.mutateAsync({
        partnerSampleId: pair.partnerSampleId,
        mineCardId: cardId,
        ...spare,
      });
      finish(() => openTradeBox(box.id));
    } catch (error) {
      fail(error);
    }
  };

  return {
    offer: offer.data ?? null,
    loading: offer.isPending,
    samples,
    chosen,
    sending: sending !== null,
    sheet,
    /** The pair is no longer available: the sheet closes automatically. */
    over,
    failure: refused ?? (offer.isError && !offer.data ? classifyTradeError(offer.error) : null),
    swap: () => void swap(),
  };
}
