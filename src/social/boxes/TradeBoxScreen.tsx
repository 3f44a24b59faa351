import { useEffect, useState } from 'react';
import { requestLimits } from '@/api/apiRequest';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { useElapsed } from '@/foundation/useElapsed';
import { refreshIncomingTrades } from '../trades/incomingTradesQuery';
import { noteTradeBoxShown, useTradeBox, useTradesStore } from '../trades/tradesStore';
import { noteTradeSeen, tellTradeSeen } from '../unseenStore';
import { BoxScene } from './BoxScene';
import { tradeQueueKey } from './boxQueue';
import { tradeBoxNextStep, tradeBoxScreenState, tradeFooterPlan } from './boxState';
import { useAskAgain } from './useAskAgain';
import { useBoxQueueNext } from './useBoxQueue';

/** The creature that the player received in a trade, in its box. */
export function TradeBoxScreen({ id }: { id: string }) {
  const { state, gone, gave, next, step, open, retry, noteSeen } = useTradeBoxScreen(id);
  if (gone) return <DismissToMap />;
  return (
    <BoxScene
      kind="trade"
      state={state}
      gave={gave}
      plan={tradeFooterPlan(state, step)}
      next={next}
      actions={{ open, retry }}
      onSeen={noteSeen}
    />
  );
}

function useTradeBoxScreen(id: string) {
  const entry = useTradeBox(id);
  const canShelveMore = useTradesStore((trades) => trades.canShelveMore);
  const next = useBoxQueueNext(tradeQueueKey(id));
  const [opened, setOpened] = useState(false);
  const [asked, setAsked] = useState<'waits' | 'failed' | 'answered'>('waits');
  const missing = entry === null;
  const slow = useElapsed(missing && asked === 'waits', requestLimits.slowMs);

  const ask = async () => setAsked((await refreshIncomingTrades()) ? 'answered' : 'failed');
  // biome-ignore lint/correctness/useExhaustiveDependencies: requests only once
  useEffect(() => {
    if (missing) void ask();
    else noteTradeBoxShown(id);
  }, [missing, id]);
  useAskAgain(missing && asked === 'failed', () => void ask());

  return {
    state: tradeBoxScreenState(entry?.box ?? null, opened, slow || asked === 'failed'),
    /** The server has no such box, or the player has already opened it. */
    gone: missing && asked === 'answered',
    next,
    step: tradeBoxNextStep({
      opened,
      hasNext: next !== null,
      role: entry?.role ?? 'passive',
      morePairs: entry?.morePairs ?? false,
      canShelveMore,
    }),
    gave: entry?.box.gave?.name ?? null,
    open: () => setOpened(true),
    retry: () => {
      setAsked('waits');
      void ask();
    },
    noteSeen: () => {
      noteTradeSeen(id);
      void tellTradeSeen(id);
    },
  };
}
