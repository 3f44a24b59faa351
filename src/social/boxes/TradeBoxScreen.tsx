import { useState } from 'react';
import { LeadHome } from '@/foundation/ui/LeadTo';
import { BoxScene } from './BoxScene';
import { takeHandoff } from './boxChainStore';
import type { BoxAction } from './boxFooter';
import { tradeQueueKey } from './boxQueue';
import { useBoxExits } from './useBoxExits';
import { useBoxQueueNext } from './useBoxQueue';
import { useTradeBox } from './useTradeBox';

/** What a trade has brought, in its box. */
export function TradeBoxScreen({ id }: { id: string }) {
  const [arrives] = useState(takeHandoff);
  const { state, gone, gave, open, retry, noteSeen } = useTradeBox(id);
  const next = useBoxQueueNext(tradeQueueKey(id));
  const exits = useBoxExits(state, next);
  if (gone) return <LeadHome />;

  const nothing = () => {};
  const actions: Record<BoxAction, () => void> = {
    ...exits,
    open,
    retry,
    share: nothing,
    takeBack: nothing,
  };
  return (
    <BoxScene
      kind="trade"
      state={state}
      gave={gave}
      hasNext={next !== null}
      arrives={arrives}
      leaving={exits.leaving}
      busy={null}
      onAction={(action) => actions[action]()}
      onSeen={noteSeen}
    />
  );
}
