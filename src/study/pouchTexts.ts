import type { PouchSummary, StoneShelf } from '@/contract/pouch';
import { formatRelative } from '@/i18n/durations';
import type { Translate } from '@/i18n/translate';

/**
 * The status of the pouch in one line. `pending` is true until a stone earned by a scan has
 * arrived. `nowMs` is the server's time, because the next stone's time comes from the server.
 */
export function pouchStatusText(
  t: Translate,
  pouch: PouchSummary,
  pending = false,
  nowMs = Date.now(),
): string {
  if (pouch.full) return t('home.tray.full');
  if (pending) return t('fifthScan.pouchPending');
  if (pouch.count === 0) return t('home.tray.empty');
  if (pouch.nextHomeStoneAt === null) return '';
  return t('home.tray.next', { when: formatRelative(t, pouch.nextHomeStoneAt, nowMs) });
}

/** Shelves that are not empty. The shelf for minerals from any rock is last. */
export function shelfSections<Shelf extends Pick<StoneShelf, 'found' | 'caption'>>(
  shelves: readonly Shelf[],
): Shelf[] {
  const begun = shelves.filter(({ found }) => found > 0);
  const isAnyRock = ({ caption }: Shelf) => caption === 'anyRock';
  return [...begun.filter((shelf) => !isAnyRock(shelf)), ...begun.filter(isAnyRock)];
}
