import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { Screen } from '@/foundation/ui/Screen';
import type { GiftBoxRef } from '../gifts/giftBoxes';
import { useRevokeGift } from '../gifts/sentGiftsQuery';
import { useShareGift } from '../gifts/useShareGift';
import { BoxScene } from './BoxScene';
import { takeHandoff } from './boxChainStore';
import type { BoxAction } from './boxFooter';
import { giftQueueKey } from './boxQueue';
import { useBoxExits } from './useBoxExits';
import { useBoxQueueNext } from './useBoxQueue';
import { useGiftBox } from './useGiftBox';

/** A friend's gift, which waits in its box. */
export function GiftScreen({ target }: { target: GiftBoxRef | null }) {
  const router = useRouter();
  const [arrives] = useState(takeHandoff);
  const { state, open, retry, noteSeen } = useGiftBox(target);
  const next = useBoxQueueNext(target && giftQueueKey(target));
  const exits = useBoxExits(state, next);
  const revoke = useRevokeGift();
  const share = useShareGift();
  const ownGift = state.phase === 'error' ? state.ownGift : null;

  // Opened at another time: its card tells more than the box.
  const result = state.phase === 'opened' ? state.result : null;
  const knownCard = result?.replayed ? result.card?.id : undefined;
  useEffect(() => {
    if (knownCard) router.replace({ pathname: '/card/[id]', params: { id: knownCard } });
  }, [knownCard, router]);
  if (knownCard) return <Screen>{null}</Screen>;

  const actions: Record<BoxAction, () => void> = {
    ...exits,
    open,
    retry,
    share: () => ownGift && void share(ownGift),
    takeBack: () => ownGift && revoke.mutate(ownGift.id, { onSuccess: retry }),
  };
  return (
    <BoxScene
      kind="gift"
      state={state}
      hasNext={next !== null}
      arrives={arrives}
      leaving={exits.leaving}
      busy={revoke.isPending ? 'takeBack' : null}
      onAction={(action) => actions[action]()}
      onSeen={noteSeen}
    />
  );
}
