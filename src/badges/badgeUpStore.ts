import { create } from 'zustand';
import type { BadgeUp } from '@/contract/badges';
import { autoDismissAfter } from '@/foundation/autoDismissAfter';
import { hapticBadgeUp } from '@/foundation/haptics';
import { soundBadgeUp } from '@/foundation/sounds';
import type { Holder } from '@/foundation/toastStore';
import { logActivity } from '@/journal/activityLogActions';
import { onPlayerChange } from '@/session/sessionStore';
import { badgeShown, romanGrade } from './badgeCatalogue';

const BADGE_UP_FIRST_DELAY_MS = 700;
const BADGE_UP_SHOW_MS = 3600;
const BADGE_UP_GAP_MS = 220;

/** One plate. `seq` distinguishes two plates for the same badge. */
export type BadgeUpEvent = { key: string; grade: number; seq: number };

type BadgeUps = {
  /** The visible plate. */
  current: BadgeUpEvent | null;
  /** Plates that are shown later. */
  waiting: readonly BadgeUpEvent[];
};

export const useBadgeUps = create<BadgeUps>()(() => ({ current: null, waiting: [] }));

const holders = new Set<Holder>();
let lastSeq = 0;
/** Cancels the timer for the queue's next step. Null if no timer is running. */
let stopClock: (() => void) | null = null;

type Clock = (end: () => void) => (() => void) | null;

function after(clock: Clock, step: () => void): void {
  stopClock?.();
  stopClock = clock(() => {
    stopClock = null;
    step();
  });
}

const pause =
  (ms: number): Clock =>
  (end) => {
    const timer = setTimeout(end, ms);
    return () => clearTimeout(timer);
  };

function showNext(): void {
  const [next, ...waiting] = useBadgeUps.getState().waiting;
  if (!next || holders.size > 0) return;
  useBadgeUps.setState({ current: next, waiting });
  hapticBadgeUp();
  soundBadgeUp();
  // While a screen reader is on, the last plate stays until the player acts or a new plate arrives.
  const offer = waiting.length === 0;
  after((end) => autoDismissAfter(BADGE_UP_SHOW_MS, end, { offer }), takeAway);
}

function takeAway(): void {
  useBadgeUps.setState({ current: null });
  after(pause(BADGE_UP_GAP_MS), showNext);
}

/** Adds each grade to the journal at once, and queues its plate. */
export function enqueueBadgeUps(badgeUps: readonly BadgeUp[] | null | undefined): void {
  for (const { key, grade, quiet } of badgeUps ?? []) {
    if (!badgeShown(key)) continue;
    if (quiet !== true) {
      lastSeq += 1;
      const event = { key, grade, seq: lastSeq };
      useBadgeUps.setState(({ waiting }) => ({ waiting: [...waiting, event] }));
    }
    logActivity('activityLog.badgeUp', {
      name: { key: `badge.${key}.title`, fallback: key },
      grade: romanGrade(grade),
    });
  }
  if (!stopClock && useBadgeUps.getState().waiting.length > 0) {
    after(pause(BADGE_UP_FIRST_DELAY_MS), showNext);
  }
}

/**
 * Delays further plates while another screen or a scan covers the map. A visible plate stays for
 * its normal time.
 */
export function setBadgeUpsHeld(hold: boolean, by: Holder = 'screen'): void {
  if (hold) holders.add(by);
  else holders.delete(by);
  if (!stopClock) showNext();
}

export function dismissBadgeUp(): void {
  if (useBadgeUps.getState().current) takeAway();
}

onPlayerChange(() => {
  useBadgeUps.setState({ waiting: [] });
  if (useBadgeUps.getState().current) takeAway();
});
