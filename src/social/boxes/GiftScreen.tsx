import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { requestSignIn, SIGN_IN_NEED_TRIGGER } from '@/asks/askOutcomeActions';
import { Screen } from '@/foundation/ui/Screen';
import { useLoginRetryHandler } from '@/session/loginWall';
import { isAccount, useSession } from '@/session/sessionStore';
import { openFriendSheet } from '../friends/friendSheetStore';
import type { GiftBoxRef } from '../gifts/giftBoxes';
import { useRevokeGift, useShareGift } from '../gifts/sentGiftsQuery';
import { BoxScene } from './BoxScene';
import { giftQueueKey } from './boxQueue';
import { giftFooterPlan, giftFooterWithNext } from './boxState';
import { useBoxQueueNext } from './useBoxQueue';
import { useGiftScreen } from './useGiftScreen';

const GIVE_BACK_WALL_ACTION = 'giveBack';

export function GiftScreen({ target }: { target: GiftBoxRef | null }) {
  const router = useRouter();
  const { state, open, retry, noteSeen } = useGiftScreen(target);
  const next = useBoxQueueNext(target && giftQueueKey(target));
  const revoke = useRevokeGift();
  const share = useShareGift();
  const ownGift = state.phase === 'error' ? state.ownGift : null;

  const suggested = state.phase === 'opened' ? state.result.returnSuggest : null;
  const giveBack = () => {
    if (!suggested) return;
    const { friendId, name } = suggested;
    if (isAccount(useSession.getState())) openFriendSheet(friendId, { reply: true, name });
    else requestSignIn(SIGN_IN_NEED_TRIGGER, GIVE_BACK_WALL_ACTION);
  };
  useLoginRetryHandler(GIVE_BACK_WALL_ACTION, giveBack);

  // Opened earlier: the card shows more than the box.
  const result = state.phase === 'opened' ? state.result : null;
  const knownCard = result?.replayed ? result.card?.id : undefined;
  // The router replaces the screen in front, which may be another box.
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
        giveBack,
        retry,
        share: () => ownGift && void share(ownGift),
        takeBack: () => ownGift && revoke.mutate(ownGift.id, { onSuccess: retry }),
      }}
      onSeen={noteSeen}
    />
  );
}
