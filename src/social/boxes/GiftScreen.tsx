import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { Screen } from '@/foundation/ui/Screen';
import { useLocaleStore } from '@/i18n/localeStore';
import { revokeGift, shareGift } from '../gifts/giftActions';
import type { GiftBoxRef } from '../gifts/giftBoxes';
import { usePassiveMe } from '../gifts/giftsQuery';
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
  const [busy, setBusy] = useState<BoxAction | null>(null);
  const lang = useLocaleStore((store) => store.lang);
  const ownName = usePassiveMe()?.user.gameName?.[lang] ?? null;
  const ownGift = state.phase === 'error' ? state.ownGift : null;

  // Opened at another time: its card tells more than the box.
  const result = state.phase === 'opened' ? state.result : null;
  const knownCard = result?.replayed ? result.card?.id : undefined;
  useEffect(() => {
    if (knownCard) router.replace({ pathname: '/card/[id]', params: { id: knownCard } });
  }, [knownCard, router]);
  if (knownCard) return <Screen>{null}</Screen>;

  const takeBack = async () => {
    if (!ownGift || busy) return;
    setBusy('takeBack');
    await revokeGift(ownGift.id).then(retry, () => {});
    setBusy(null);
  };
  const actions: Record<BoxAction, () => void> = {
    ...exits,
    open,
    retry,
    share: () => ownGift && void shareGift(ownGift, ownName),
    takeBack: () => void takeBack(),
  };
  return (
    <BoxScene
      kind="gift"
      state={state}
      hasNext={next !== null}
      arrives={arrives}
      leaving={exits.leaving}
      busy={busy}
      onAction={(action) => actions[action]()}
      onSeen={noteSeen}
    />
  );
}
