import { type Query, useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { dueReadMs } from '@/api/dueReadMs';
import { nullIfDisabled } from '@/api/nullIfDisabled';
import { pouchApi } from '@/api/pouchApi';
import { serverNowMs } from '@/api/serverClock';
import { POUCH_KEY, type PouchEntry, STONES_KEY, type StonesEntry } from '@/api/stores/pouchCache';
import type { PouchSummary } from '@/contract/pouch';
import { useLang } from '@/i18n/localeStore';
import { useSignedIn } from '@/session/sessionStore';
import { askForLostAnswers } from './seenRequestActions';
import { collectionAsSeen, pouchAsSeen, pouchWithUnseenStones } from './unseenStones';
import { useUnseenStones, useUnseenStudies } from './unseenStore';

export { POUCH_KEY, STONES_KEY };

const pouchFreshMs = 60_000;
const stonesFreshMs = 30_000;

async function readPouch(): Promise<PouchEntry> {
  const pouch = await nullIfDisabled(pouchApi.getPouch);
  if (pouch) askForLostAnswers(pouch);
  return pouch ? { available: true, pouch } : { available: false, pouch: null };
}

async function readStones(): Promise<StonesEntry> {
  const stones = await nullIfDisabled(pouchApi.getStoneCollection);
  return stones ? { available: true, stones } : { available: false, stones: null };
}

/** Refetches when the next stone is due, so that screens do not keep counting down. */
const whenStoneComes =
  <Entry>(summaryOf: (entry: Entry) => PouchSummary | null) =>
  ({ state }: Query<Entry>): number | false =>
    nextStoneReadMs(state.data ? summaryOf(state.data) : null, serverNowMs());

/**
 * The pouch, with stones to open and samples to study. Results that the player has not seen yet are
 * left out.
 */
export function usePouch() {
  const lang = useLang();
  const stones = useUnseenStones(({ kept }) => kept);
  const studies = useUnseenStudies(({ kept }) => kept);
  const select = useCallback(
    (entry: PouchEntry): PouchEntry =>
      entry.available
        ? { ...entry, pouch: pouchAsSeen(pouchWithUnseenStones(entry.pouch, stones), studies) }
        : entry,
    [stones, studies],
  );
  return useQuery({
    queryKey: [...POUCH_KEY, lang],
    queryFn: readPouch,
    select,
    staleTime: pouchFreshMs,
    enabled: useSignedIn(),
    refetchInterval: whenStoneComes<PouchEntry>(({ pouch }) => pouch),
  });
}

export function useStoneCollection() {
  const unseen = useUnseenStones(({ kept }) => kept);
  const select = useCallback(
    (entry: StonesEntry): StonesEntry =>
      entry.available ? { ...entry, stones: collectionAsSeen(entry.stones, unseen) } : entry,
    [unseen],
  );
  return useQuery({
    queryKey: STONES_KEY,
    queryFn: readStones,
    select,
    staleTime: stonesFreshMs,
    enabled: useSignedIn(),
    refetchInterval: whenStoneComes<StonesEntry>(({ stones }) => stones?.pouch ?? null),
  });
}

/**
 * Milliseconds until the pouch should be refetched for its next stone, or false if there is none.
 */
export const nextStoneReadMs = (pouch: PouchSummary | null, nowMs: number): number | false =>
  !pouch?.full && dueReadMs(pouch?.nextHomeStoneAt, nowMs);
