import { type Href, router, useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useWalkStore } from '@/api/stores/walkStore';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { releaseSoftAsk, useSoftAskStore } from '@/asks/softAskStore';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { postponeToast } from '@/foundation/toastStore';
import { useTimeout } from '@/foundation/useTimeout';
import { takeAlbumClosedNote } from '@/guidance/albumClosedNote';
import { retellSeenScreens } from '@/guidance/seenScreenActions';
import { useUnsyncedScreens } from '@/guidance/unsyncedScreensStore';
import { useShownNewbieWeek } from '@/guidance/useShownNewbieWeek';
import { useLoginOffer } from '@/signIn/loginOfferStore';
import { openBoxEntry } from '@/social/boxes/openBoxActions';
import { useBoxQueueDue } from '@/social/boxes/useBoxQueue';
import { openInviteGiftBox } from '@/social/invites/openInviteActions';
import { useInviteGiftBox } from '@/social/invites/useInviteGiftBox';
import { reveal } from '@/tokens/reveal';
import { useWalkStateKnown } from '@/walks/walkStateQuery';
import { isScanning, useScanRun } from '../explore/scanRunStore';
import {
  type ChainFacts,
  type ChainOpened,
  type ChainScreen,
  nextChainScreen,
} from './nextChainScreen';

const routes: Record<Exclude<ChainScreen, 'box' | 'inviteGift'>, Href> = {
  walkSummary: '/walk-summary',
  starterKit: '/starter-kit',
  signInOffer: '/sign-in-offer',
  newbieWeek: '/newbie-week',
  notifyAsk: '/notify-ask',
};

/** Let the player see the last day of the week fill in first. */
const weekDelayMs = reveal.newbieWeek.chipDelayMs + reveal.newbieWeek.fillMs;

const nothingYet: ChainOpened = { screens: new Set(), summaryId: null, ask: null };

function withScreen(opened: ChainOpened, screen: ChainScreen, facts: ChainFacts): ChainOpened {
  return {
    screens: new Set([...opened.screens, screen]),
    summaryId: screen === 'walkSummary' ? facts.summaryId : opened.summaryId,
    ask: screen === 'notifyAsk' ? facts.ask : opened.ask,
  };
}

/** Opens one screen or one question over the map at each return to it: the first that is due. */
export function useMapChainLauncher(): void {
  const facts = useChainFacts();
  const [opened, setOpened] = useState(nothingYet);
  const [{ isSpent, isLeaving, fromAlbum }, setVisit] = useVisit();
  const due = isSpent ? { ...facts, box: null, hasInviteGift: false } : facts;
  // After the player has ended a walk, its summary opens even if something else was shown before.
  const isOver = isLeaving || (isSpent && facts.summaryId === null);
  const next = isOver ? null : nextChainScreen(due, opened, fromAlbum);
  // The map stays focused while the opened screen renders. Keep the slot in the queue, so that no
  // other prompt appears meanwhile.
  const hasTurn = useMapPrompt('screen', next !== null || isLeaving);

  const open = (screen: ChainScreen) => {
    postponeToast();
    if (screen === 'notifyAsk') releaseSoftAsk();
    setOpened((now) => withScreen(now, screen, facts));
    setVisit((now) => ({ ...now, isSpent: true, isLeaving: true }));
    if (screen === 'inviteGift') openInviteGiftBox();
    else if (screen !== 'box') router.navigate(routes[screen]);
    else if (facts.box) openBoxEntry(facts.box);
  };
  const delayMs = next === 'newbieWeek' ? weekDelayMs : 0;
  useTimeout(() => next && open(next), hasTurn ? delayMs : null, JSON.stringify([next, facts]));

  const { walkStateKnown, walking } = facts;
  const isAsked = useSoftAskStore(({ current, queued }) => !current && queued?.kind === 'signin');
  const mayAsk = useMapPrompt('saveAlbum', isAsked && !isSpent && walkStateKnown && !walking);
  useEffect(() => {
    if (mayAsk && releaseSoftAsk()) setVisit((now) => ({ ...now, isSpent: true }));
  }, [mayAsk, setVisit]);
}

const newVisit = { isSpent: false, isLeaving: false, fromAlbum: false };

/** One return to the map, from another screen or from a scan and its report. */
function useVisit() {
  const inView = useIsFocused();
  const scanning = useScanRun(isScanning);
  const [visit, setVisit] = useState(newVisit);
  useEffect(() => {
    if (!inView) return;
    setVisit({ ...newVisit, fromAlbum: takeAlbumClosedNote() });
    retellSeenScreens();
  }, [inView]);
  useEffect(() => {
    if (scanning) setVisit(newVisit);
  }, [scanning]);
  return [visit, setVisit] as const;
}

function useChainFacts(): ChainFacts {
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
  return {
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
  };
}
