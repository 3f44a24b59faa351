import { useRouter } from 'expo-router';
import { useEffect, useMemo } from 'react';
import { Screen } from '@/foundation/ui/Screen';
import { isAccount, useSession } from '@/session/sessionStore';
import { openFriendSheet } from '../friends/friendSheetStore';
import type { GiftBoxRef } from '../gifts/giftBoxes';
import { useRevokeGift, useShareGift } from '../gifts/sentGiftsQuery';
import { requestGiftSignIn, useGiftLoginRetry } from '../signInActions';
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

  const plan = useMemo(
    () => giftFooterWithNext(giftFooterPlan(state), state, next !== null),
    [state, next],
  );

  const suggested = state.phase === 'opened' ? state.result.returnSuggest : null;
  const giveBack = () => {
    if (!suggested) return;
    const { friendId, name } = suggested;
    if (isAccount(useSession.getState())) openFriendSheet(friendId, { reply: true, name });
    else requestGiftSignIn();
  };
  useGiftLoginRetry(giveBack);

  // Opened earlier: the card shows more than the box.
  const result = state.phase === 'opened' ? state.result : null;
  const knownCard = result?.replayed ? result.card?.id : undefined;
  useEffect(() => {
    if (knownCard) router.replace({ pathname: '/card/[id]', params: { id: knownCard } });
  }, [knownCard, router]);
  if (knownCard) return <Screen>{null}</Screen>;

  return (
    <BoxScene
      kind="gift"
      state={state}
      plan={plan}
      next={next}
      busy={revoke.isPending ? 'takeBack' : null}
      actions={{
        open,
        giveBack,
        retry,
        share: () => ownGift && void share(ownGift),
        takeBack: () => ownGift && revoke.mutate(ownGift.id, { onSuccess: retry }),
      }}
      onSeen={noteSeen}
    />
  );
}
