import { useMemo } from 'react';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useWalkStore } from '@/api/stores/walkStore';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { useSoftAskStore } from '@/asks/softAskStore';
import { useUnsyncedScreens } from '@/guidance/unsyncedScreensStore';
import { useShownNewbieWeek } from '@/guidance/useShownNewbieWeek';
import { useLoginOffer } from '@/signIn/loginOfferStore';
import { useBoxQueueDue } from '@/social/boxes/useBoxQueue';
import { useInviteGiftBox } from '@/social/invites/useInviteGiftBox';
import { useWalkStateKnown } from '@/walks/walkStateQuery';
import type { ChainFacts } from './nextChainScreen';

/** Returns a new object only when one of the facts has changed. */
export function useChainFacts(): ChainFacts {
  const box = useBoxQueueDue();
  const hasInviteGift = useInviteGiftBox().gift !== null;
  const walkStateKnown = useWalkStateKnown();
  const walking = useWalkStore(({ current }) => current !== null);
  const summaryId = useWalkStore(({ pending }) => pending?.id ?? null);
  const kit = useStarterKitStore((state) => state.kit);
  const untold = useUnsyncedScreens(({ screens }) => screens);
  const kitSeen = useStarterKitStore((state) => state.screenShown) || untold.includes('kit');
  const walled = useGuestWallKnown();
  const offersSignIn = useLoginOffer(({ shown }) => !shown) && walled;
  const weekDue = useShownNewbieWeek()?.screenPending != null && !untold.includes('week');
  const ask = useSoftAskStore(({ current, queued }) => current ?? queued);
  return useMemo(
    () => ({
      box,
      hasInviteGift,
      walkStateKnown,
      walking,
      summaryId,
      kit,
      kitSeen,
      offersSignIn,
      weekDue,
      ask,
    }),
    [
      box,
      hasInviteGift,
      walkStateKnown,
      walking,
      summaryId,
      kit,
      kitSeen,
      offersSignIn,
      weekDue,
      ask,
    ],
  );
}
