import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { Screen } from '@/foundation/ui/Screen';
import type { GiftBoxRef } from '../gifts/giftBoxes';
import { useRevokeGift, useShareGift } from '../gifts/sentGiftsQuery';
import { giveBack } from '../signInActions';
import { BoxScene } from './BoxScene';
import { giftQueueKey } from './boxQueue';
import { giftFooterPlan, giftFooterWithNext } from './boxState';
import { useBoxQueueNext } from './useBoxQueue';
import { useGiftScreen } from './useGiftScreen';

export function GiftScreen({ target }: { target: GiftBoxRef | null }) {
  const router = useRouter();
  const { state, open, retry, noteSeen } = useGiftScreen(target);
  const next = useBoxQueueNext(target && giftQueueKey(target));
  const revoke = useRevokeGift();
  const share = useShareGift();
  const ownGift = state.phase === 'error' ? state.ownGift : null;

  // Opened earlier: the card shows more than the box.
  const result = state.phase === 'opened' ? state.result : null;
  const knownCard = result?.replayed ? result.card?.id : undefined;
  // `replace` acts on the screen in front, so wait until it is this one.
  useFocusEffect(
    useCallback(() => {
      if (knownCard) router.replace({ pathname: '/card/[id]', params: { id: knownCard } });
    }, [knownCard, router]),
  );
  if (knownCard) return <Screen>{null}</Screen>;

  return (
    <BoxScene
      kind="gift"
      state={state}
      plan={giftFooterWithNext(giftFooterPlan(state), state, next !== null)}
      next={next}
      busy={revoke.isPending ? 'takeBack' : null}
      actions={{
        open,
        giveBack: () => result?.returnSuggest && giveBack(result.returnSuggest),
        retry,
        share: () => ownGift && void share(ownGift),
        takeBack: () => ownGift && revoke.mutate(ownGift.id, { onSuccess: retry }),
      }}
      onSeen={noteSeen}
    />
  );
}
