import { DismissToMap } from '@/foundation/ui/DismissTo';
import { BoxScene } from './BoxScene';
import { tradeFooterPlan } from './boxFooter';
import { useTradeBoxScreen } from './useTradeBoxScreen';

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
