import { useState } from 'react';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { BoxScene } from './BoxScene';
import { takeQueueHandoff } from './boxChainStore';
import { type BoxAction, tradeFooterPlan } from './boxFooter';
import { useBoxExits } from './useBoxExits';
import { useTradeBoxScreen } from './useTradeBoxScreen';

/** The creature that the player received in a trade, in its box. */
export function TradeBoxScreen({ id }: { id: string }) {
  const [arrives] = useState(takeQueueHandoff);
  const { state, gone, gave, next, step, open, retry, noteSeen } = useTradeBoxScreen(id);
  const exits = useBoxExits(state, next);
  if (gone) return <DismissToMap />;

  const nothing = () => {};
  const actions: Record<BoxAction, () => void> = {
    ...exits,
    open,
    retry,
    giveBack: nothing,
    share: nothing,
    takeBack: nothing,
  };
  return (
    <BoxScene
      kind="trade"
      state={state}
      gave={gave}
      plan={tradeFooterPlan(state, step)}
      arrives={arrives}
      leaving={exits.leaving}
      busy={null}
      onAction={(action) => actions[action]()}
      onSeen={noteSeen}
    />
  );
}
