import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useLang } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { giftBoxKeyToShow, giftBoxQueue, giftBoxRefOfKey } from '../gifts/giftBoxes';
import { classifyGiftError, isFinalGiftError } from '../gifts/giftErrors';
import { giftBoxPreviewQuery, hasFirstCard, usePassiveMe } from '../gifts/giftsQuery';
import { useGiftsStore } from '../gifts/giftsStore';
import { canTrade } from '../trades/incomingTradesQuery';
import { useTradesStore } from '../trades/tradesStore';
import { useUnseenGifts, useUnseenTrades } from '../unseenStore';
import { type BoxQueueEntry, boxQueueAfter, dueBoxEntry, mergeBoxQueue } from './boxQueue';

export function useWaitingGifts() {
  const gifts = useGiftsStore();
  const unseen = useUnseenGifts(({ kept }) => kept);
  return useMemo(() => giftBoxQueue({ ...gifts, unseen }), [gifts, unseen]);
}

function useBoxQueue(): BoxQueueEntry[] {
  const gifts = useWaitingGifts();
  const trades = useTradesStore();
  const unseen = useUnseenTrades(({ kept }) => kept);
  const trading = useSession(canTrade);
  return useMemo(() => {
    const { boxes, incomingIds, shownIds } = trades;
    const ownIds = unseen.flatMap(({ tradeId }) => tradeId ?? []);
    const waiting = [...new Set([...incomingIds, ...ownIds])].flatMap((id) => {
      const entry = shownIds.includes(id) ? undefined : boxes[id];
      return entry ? [{ id, at: entry.box.createdAt }] : [];
    });
    return mergeBoxQueue(gifts, trading ? waiting : []);
  }, [gifts, trades, unseen, trading]);
}

/** The gift that can be shown now: the player has made a first find, and the preview has loaded. */
function useGiftBoxDue(): string | null {
  const key = giftBoxKeyToShow(useWaitingGifts());
  const lang = useLang();
  const query = giftBoxPreviewQuery(giftBoxRefOfKey(key ?? ''), lang);
  const { data, error } = useQuery({ ...query, enabled: false });
  const isKnown = data !== undefined || (error && isFinalGiftError(classifyGiftError(error)));
  return hasFirstCard(usePassiveMe()) && isKnown ? key : null;
}

/** The next box to open over the map. */
export function useBoxQueueDue(): BoxQueueEntry | null {
  const queue = useBoxQueue();
  const gift = useGiftBoxDue();
  const free = useSession(({ accessToken, linking }) => accessToken !== null && !linking);
  return free ? dueBoxEntry(queue, gift) : null;
}

export const useBoxQueueNext = (current: string | null): BoxQueueEntry | null => {
  const queue = useBoxQueue();
  return current === null ? null : boxQueueAfter(queue, current);
};
