import type { NewbieDay, NewbieWeek } from '@/contract/guidance';
import { createPlayerStore } from './createPlayerStore';
import { createReadTicket } from './createReadTicket';

type NewbieWeekState = {
  week: NewbieWeek | null;
  /** The server has sent the week for this player. */
  known: boolean;
  /** A newly filled cell that the map has not animated yet. */
  pendingFill: number | null;
  /** The message about gifts from the earlier reward scheme has not been shown yet. */
  legacyPending: boolean;
};

const initial: NewbieWeekState = {
  week: null,
  known: false,
  pendingFill: null,
  legacyPending: false,
};
const useNewbieWeekStore = createPlayerStore(initial);

const readTicket = createReadTicket();

export const useNewbieWeek = () => useNewbieWeekStore((state) => state.week);
export const useNewbieWeekPendingFill = () => useNewbieWeekStore((state) => state.pendingFill);
export const useNewbieLegacyPending = () => useNewbieWeekStore((state) => state.legacyPending);
export const getNewbieWeekState = () => useNewbieWeekStore.getState();

/** Changes with every filled day. */
export const newbieWeekReadTicket = readTicket.get;

function fillAfterRead(week: NewbieWeek | null, held: NewbieWeekState): number | null {
  if (!week) return null;
  if (held.known && held.week && week.filled > held.week.filled) return week.filled;
  return held.pendingFill !== null && held.pendingFill <= week.filled ? held.pendingFill : null;
}

export function applyMeNewbieWeek(answer: NewbieWeek | null | undefined, ticket: number): void {
  const held = useNewbieWeekStore.getState();
  const legacyPending = held.legacyPending || answer?.legacyGifts === true;
  if (!readTicket.isCurrent(ticket)) {
    useNewbieWeekStore.setState({ legacyPending });
    return;
  }
  const week = answer ?? null;
  useNewbieWeekStore.setState({
    week,
    known: true,
    pendingFill: fillAfterRead(week, held),
    legacyPending,
  });
}

export function applyScanNewbieDay(
  day: NewbieDay | null | undefined,
  { replayed }: { replayed: boolean },
): void {
  if (!day || replayed) return;
  readTicket.renew();
  const { week } = useNewbieWeekStore.getState();
  if (!week) return;
  const { cell, gift } = day;
  useNewbieWeekStore.setState({
    week: {
      ...week,
      filled: Math.max(week.filled, cell),
      todayCounted: true,
      gifts: gift
        ? week.gifts.map((entry) => (entry.cell === cell ? { ...entry, state: gift.state } : entry))
        : week.gifts,
    },
    pendingFill: cell,
  });
}

export const consumeNewbieFill = () => useNewbieWeekStore.setState({ pendingFill: null });
export const consumeNewbieLegacy = () => useNewbieWeekStore.setState({ legacyPending: false });

export function markNewbieScreenSeen(): void {
  readTicket.renew();
  useNewbieWeekStore.setState({ week: null, pendingFill: null });
}
