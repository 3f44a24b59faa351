import { useWaitingGifts } from '../boxes/useBoxQueue';
import { useNowAndOnForeground } from '../useNowAndOnForeground';
import { offerUnreachedGifts, prepareGiftBox, refreshMyGifts } from './giftActions';
import { giftBoxKeyToShow } from './giftBoxes';
import { hasFirstCard, usePassiveMe } from './giftsQuery';
import { useGiftsStore } from './giftsStore';

/** Loads gifts for the player, and prepares the next box. */
export function GiftReceiver() {
  const me = usePassiveMe();
  const key = giftBoxKeyToShow(useWaitingGifts());
  const unclaimed = useGiftsStore(({ local: { pending } }) =>
    pending && !pending.claimed ? pending.code : null,
  );
  const claims = key !== null && key === unclaimed && me !== null && !hasFirstCard(me);

  useNowAndOnForeground(() => {
    void refreshMyGifts();
    void offerUnreachedGifts();
  });
  useNowAndOnForeground(
    () => void (key !== null && prepareGiftBox(key, claims)),
    key && `${key} ${claims}`,
  );
  return null;
}
