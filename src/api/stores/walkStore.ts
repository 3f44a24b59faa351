import { create } from 'zustand';
import type { CurrentWalk, WalkStateAnswer, WalkSummary } from '@/contract/walks';
import { onPlayerChange } from '@/session/sessionStore';
import { createReadTicket } from './createReadTicket';

type WalkFinishOutcome = 'none' | 'tooShort' | 'failed';

type WalkSessionState = {
  /** The walk in progress. */
  current: CurrentWalk | null;
  /** Summary of a finished walk that has not been shown yet. */
  pending: WalkSummary | null;
  /** Summaries that were shown since the app started. */
  shownIds: string[];
  applyScanWalk: (walk: CurrentWalk | null | undefined) => void;
  /**
   * With an outdated `ticket`, only the summary is used: the walk in progress has changed since the
   * request.
   */
  applyWalkState: (answer: Pick<WalkStateAnswer, 'current' | 'summary'>, ticket?: number) => void;
  applyFinished: (summary: WalkSummary) => void;
  clearCurrent: () => void;
  markShown: (walkId: string) => void;
  reset: () => void;
};

const initial = { current: null, pending: null, shownIds: [] };

export function summaryToShow(
  summary: WalkSummary | null,
  shownIds: readonly string[],
): WalkSummary | null {
  return summary && !shownIds.includes(summary.id) ? summary : null;
}

export function walkFinishOutcomeOf(errorCode: string | null | undefined): WalkFinishOutcome {
  if (errorCode === 'WALK_NONE') return 'none';
  return errorCode === 'WALK_TOO_SHORT' ? 'tooShort' : 'failed';
}

export const finishCapsuleVisible = (current: CurrentWalk | null) => current?.canFinish === true;

const readTicket = createReadTicket();
/** Changes whenever the walk in progress changes, except by a read. */
export const walkReadTicket = readTicket.get;

export const useWalkStore = create<WalkSessionState>()((set) => ({
  ...initial,
  applyScanWalk: (walk) => {
    if (!walk) return;
    readTicket.renew();
    set({ current: walk });
  },
  applyWalkState: ({ current, summary }, ticket = readTicket.get()) =>
    set(({ current: held, pending, shownIds }) => ({
      current: readTicket.isCurrent(ticket) ? current : held,
      pending: summaryToShow(summary, shownIds) ?? pending,
    })),
  applyFinished: (summary) => {
    readTicket.renew();
    set(({ shownIds }) => ({ current: null, pending: summaryToShow(summary, shownIds) }));
  },
  clearCurrent: () => {
    readTicket.renew();
    set({ current: null });
  },
  markShown: (walkId) =>
    set(({ pending, shownIds }) => ({
      shownIds: shownIds.includes(walkId) ? shownIds : [...shownIds, walkId],
      pending: pending?.id === walkId ? null : pending,
    })),
  reset: () => set(initial),
}));
onPlayerChange(() => useWalkStore.getState().reset());
