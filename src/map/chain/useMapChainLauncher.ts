import { type Href, router, useIsFocused } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { releaseSoftAsk, useSoftAskStore } from '@/asks/softAskStore';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { postponeToast } from '@/foundation/toastStore';
import { takeAlbumClosedNote } from '@/guidance/albumClosedNote';
import { retellSeenScreens } from '@/guidance/seenScreenActions';
import { openBoxEntry } from '@/social/boxes/openBoxActions';
import { openInviteGiftBox } from '@/social/invites/inviteGiftBoxActions';
import { reveal } from '@/tokens/reveal';
import { isScanning, useScanRun } from '../explore/scanRunStore';
import {
  type ChainFacts,
  type ChainOpened,
  type ChainScreen,
  nextChainScreen,
} from './nextChainScreen';
import { useChainFacts } from './useChainFacts';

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
  const { isSpent, isLeaving, fromAlbum, spend, leave } = useVisit();
  const due = isSpent ? { ...facts, box: null, hasInviteGift: false } : facts;
  // After the player has ended a walk, its summary opens even if something else was shown before.
  const isOver = isLeaving || (isSpent && facts.summaryId === null);
  const next = isOver ? null : nextChainScreen(due, opened, fromAlbum);
  // The map stays focused while the opened screen renders. Keep the slot in the queue, so that no
  // other prompt appears meanwhile.
  const hasTurn = useMapPrompt('screen', next !== null || isLeaving);

  useEffect(() => {
    if (!hasTurn || !next) return;
    const open = () => {
      postponeToast();
      if (next === 'notifyAsk') releaseSoftAsk();
      setOpened((now) => withScreen(now, next, facts));
      leave();
      if (next === 'inviteGift') openInviteGiftBox();
      else if (next !== 'box') router.navigate(routes[next]);
      else if (facts.box) openBoxEntry(facts.box);
    };
    if (next !== 'newbieWeek') return open();
    const timer = setTimeout(open, weekDelayMs);
    return () => clearTimeout(timer);
  }, [hasTurn, next, facts, leave]);

  const { walkStateKnown, walking } = facts;
  const isAsked = useSoftAskStore(({ current, queued }) => !current && queued?.kind === 'signin');
  const mayAsk = useMapPrompt('saveAlbum', isAsked && !isSpent && walkStateKnown && !walking);
  useEffect(() => {
    if (mayAsk && releaseSoftAsk()) spend();
  }, [mayAsk, spend]);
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
  const spend = useCallback(() => setVisit((now) => ({ ...now, isSpent: true })), []);
  const leave = useCallback(
    () => setVisit((now) => ({ ...now, isSpent: true, isLeaving: true })),
    [],
  );
  return { ...visit, spend, leave };
}
