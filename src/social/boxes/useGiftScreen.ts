import { useMutation, useQuery } from '@tanstack/react-query';
import { useEffect, useMemo, useRef, useState } from 'react';
import { isApiStatus } from '@/api/apiErrors';
import { requestLimits } from '@/api/apiRequest';
import { useElapsed } from '@/foundation/useElapsed';
import { useLang } from '@/i18n/localeStore';
import { useSession, useSignedIn } from '@/session/sessionStore';
import { openGift } from '../gifts/giftActions';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey, isIncomingGift } from '../gifts/giftBoxes';
import { classifyGiftError, isFinalGiftError, previewStateError } from '../gifts/giftErrors';
import { giftBoxPreviewQuery, useMyGifts } from '../gifts/giftsQuery';
import {
  markPendingGiftAsked,
  noteGiftBoxReached,
  noteGiftBoxResting,
  noteGiftBoxShown,
  noteGiftBoxUnreached,
  settleGiftBox,
  useGiftsStore,
} from '../gifts/giftsStore';
import { dropGift, keepGift, useUnseenGifts } from '../unseenStore';
import { giftBoxState } from './boxState';
import { useAskAgain } from './useAskAgain';

const errorOf = (error: unknown) => (error ? classifyGiftError(error) : null);

/** True if a gift stored for the player can be opened now; null while loading. */
function useReadyNow(key: string, ref: GiftBoxRef, kept: boolean): boolean | null {
  const isReady = useGiftsStore((gifts) => {
    const { pending } = gifts.local;
    return isIncomingGift(ref, gifts) || (pending?.code === ref.code && pending?.claimed === true);
  });
  const isResting = useGiftsStore(({ resting }) => resting.includes(key));
  const { isFetching } = useMyGifts({ fresh: true, enabled: kept });
  if (isReady) return true;
  if (isFetching) return null;
  return ref.id !== undefined && !isResting;
}

export function useGiftScreen(target: GiftBoxRef | null) {
  const key = target ? giftBoxKey(target) : '';
  const ref = useMemo(() => giftBoxRefOfKey(key), [key]);
  const named = target !== null;
  const lang = useLang();
  const signedIn = useSignedIn();
  const asked = useUnseenGifts(({ kept }) => kept.includes(key));
  const preview = useQuery({
    ...giftBoxPreviewQuery(ref, lang),
    enabled: signedIn && named,
    staleTime: 0,
  });
  const request = useMutation({
    mutationFn: async ({ isNews }: { isNews: boolean }) => {
      const answer = await openGift(ref);
      return isNews ? { ...answer, replayed: false } : answer;
    },
  });
  const seen = preview.data?.state;
  const readyNow = useReadyNow(key, ref, seen === 'boundToYou');
  const mine = useMyGifts({ fresh: true, enabled: seen === 'own' });
  const own = mine.data?.pending.find(({ code }) => code !== null && code === ref.code);
  const opensByItself = seen === 'openedByYou' && !asked && request.isIdle;
  /** An automatic retry is running: the "no connection" message stays visible. */
  const [quiet, setQuiet] = useState(false);
  const waits = request.isPending || (!request.data && !preview.data && named);
  const slow = useElapsed(waits, requestLimits.slowMs) || quiet;
  const state = giftBoxState({
    named,
    answer: request.data,
    openError: errorOf(request.error),
    opening: request.isPending,
    preview: preview.data,
    previewError: errorOf(preview.error),
    slow,
    asked,
    readyNow,
    ownGift: own ?? (isSettled(mine) && isSettled(preview) ? null : undefined),
  });

  useEffect(() => {
    if (!named) return;
    const { identity } = useSession.getState();
    noteGiftBoxShown(key);
    return () => {
      // The box was on screen, so do not offer it again, unless the session ended meanwhile.
      if (useSession.getState().identity === identity) noteGiftBoxShown(key);
    };
  }, [named, key]);

  const { mutate } = request;
  useEffect(() => {
    if (opensByItself) mutate({ isNews: false });
  }, [opensByItself, mutate]);

  const { phase } = state;
  const error = phase === 'error' ? state.error : null;
  const isUnopened = phase === 'box' && !state.opening;
  const isOver = error !== null && isFinalGiftError(error) && isKnownEnd(seen, preview.error);
  useEffect(() => {
    if (!named) return;
    if (error === 'offline') noteGiftBoxUnreached(key);
    if (isUnopened) noteGiftBoxReached(key);
    // Do not settle the gift yet: its code is needed to open it tomorrow.
    if (phase === 'tomorrow') noteGiftBoxResting(key);
    if (isOver) settleGiftBox(ref);
    if (isOver || phase === 'tomorrow') dropGift(key);
  }, [named, key, ref, phase, error, isUnopened, isOver]);

  const busy = useRef(false);
  busy.current = request.isPending || request.data !== undefined;
  const open = () => {
    if (busy.current) return;
    busy.current = true;
    // Store this before sending: the app may be closed while the request is pending.
    keepGift(key);
    if (ref.code !== undefined) markPendingGiftAsked(ref.code);
    mutate({ isNews: true });
  };
  const ask = () => {
    // The gift opens as soon as the server can be reached.
    if (request.isError && error === 'offline') {
      return request.variables.isNews ? open() : mutate(request.variables);
    }
    request.reset();
    void preview.refetch();
  };
  // A 403 opens the login wall. Automatic retries would open it again each time.
  const isWalled = isApiStatus(request.error ?? preview.error, 403);
  const isUnreached = error === 'offline' && !isWalled;
  useAskAgain(isUnreached && !request.isPending && !preview.isFetching, () => {
    setQuiet(true);
    ask();
  });
  const byHand = (act: () => void) => () => {
    setQuiet(false);
    act();
  };
  return {
    state,
    open: byHand(open),
    retry: byHand(ask),
    /** The contents are visible. */
    noteSeen: () => dropGift(key),
  };
}

/**
 * True if the data is the server's latest. A cached preview may still contain "own" for a gift that
 * was taken back.
 */
const isSettled = ({ isFetching, isSuccess }: { isFetching: boolean; isSuccess: boolean }) =>
  isSuccess && !isFetching;

/** A state unknown to this app version is not final. */
const isKnownEnd = (seen: Parameters<typeof previewStateError>[0] | undefined, failure: unknown) =>
  Boolean(failure) || (seen !== undefined && previewStateError(seen) !== null);
