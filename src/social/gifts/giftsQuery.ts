import { queryOptions, useQuery } from '@tanstack/react-query';
import { ME_KEY, meQueryOptions } from '@/api/meQuery';
import { nullIfDisabled } from '@/api/nullIfDisabled';
import { gameNameTextOf } from '@/api/playerName';
import { queryClient } from '@/api/queryClient';
import { noGiftRetry as retry } from '@/api/retryRules';
import { socialApi } from '@/api/socialApi';
import { refreshPouchIfOutdated } from '@/api/stores/pouchCache';
import type { MeAnswer } from '@/contract/account';
import type { GiftOpenedNotice, GiftPreviewAnswer, MyGiftsAnswer } from '@/contract/gifts';
import type { AppLang } from '@/i18n/language';
import { useLang, useLocaleStore } from '@/i18n/localeStore';
import { isAccount, useSession, useSignedIn } from '@/session/sessionStore';
import { INCOMING_PREVIEW_KEY, MY_GIFTS_KEY, PREVIEW_KEY, STACK_KEY } from '../queryKeys';
import type { GiftBoxRef } from './giftBoxes';
import { applyIncomingGifts, useGiftsStore } from './giftsStore';

const myGiftsFreshMs = 3_600_000;
const previewFreshMs = 15_000;

/** Null while gifts are disabled for the player. */
export const myGiftsQuery = (lang: AppLang) =>
  queryOptions({
    queryKey: [...MY_GIFTS_KEY, lang],
    queryFn: async (): Promise<MyGiftsAnswer | null> => {
      const answer = await nullIfDisabled(socialApi.getMyGifts);
      applyIncomingGifts(answer?.incoming);
      if (answer) refreshPouchIfOutdated('giftWaiting', answer.pending.length);
      return answer;
    },
    staleTime: myGiftsFreshMs,
    retry,
  });

export function useMyGifts({ fresh = false, enabled = true } = {}) {
  const signedIn = useSignedIn();
  const query = myGiftsQuery(useLang());
  return useQuery({
    ...query,
    enabled: signedIn && enabled,
    staleTime: fresh ? 0 : myGiftsFreshMs,
  });
}

const noNotices: GiftOpenedNotice[] = [];
/** The player's gifts that friends have opened, and that the player has not been notified of. */
export const useGiftOpenedNotices = () => useMyGifts().data?.opened ?? noNotices;

export const giftPreviewQuery = (code: string, lang: AppLang) =>
  queryOptions({
    queryKey: [...PREVIEW_KEY, code, lang],
    queryFn: (): Promise<GiftPreviewAnswer> => socialApi.getGiftPreview(code),
    staleTime: previewFreshMs,
    retry,
  });

const incomingGiftPreviewQuery = (id: string, lang: AppLang) =>
  queryOptions({
    queryKey: [...INCOMING_PREVIEW_KEY, id, lang],
    queryFn: (): Promise<GiftPreviewAnswer> => socialApi.getIncomingGift(id),
    staleTime: previewFreshMs,
    retry,
  });

/** The facts about a gift that are visible before it is opened. */
export const giftBoxPreviewQuery = ({ code, id }: GiftBoxRef, lang: AppLang) =>
  code === undefined ? incomingGiftPreviewQuery(id, lang) : giftPreviewQuery(code, lang);

/**
 * The spares of one creature, for the gift sheet. Once loaded, refetched only when the sheet opens
 * and after a gift: after a lost response, the next press must send the same spare.
 */
export function useGiftStack(cardId: string | null) {
  const mayGive = useSession(isAccount);
  return useQuery({
    queryKey: [...STACK_KEY, cardId, useLang()],
    queryFn: () => socialApi.getGiftStack(cardId ?? ''),
    enabled: mayGive && cardId !== null,
    staleTime: 0,
    refetchOnReconnect: ({ state }) => state.data === undefined,
    refetchOnWindowFocus: false,
    retry,
  });
}

/** The cached player. Fetched once, then updated only when other screens refetch it. */
export function usePassiveMe(): MeAnswer | null {
  const enabled = useSignedIn();
  const { data } = useQuery({
    ...meQueryOptions(useLang()),
    enabled,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return enabled ? (data ?? null) : null;
}

/** The player's name as friends see it; null if none is set. */
export function useOwnGameName(): string | null {
  const lang = useLang();
  const name = usePassiveMe()?.user.gameName;
  return (name && gameNameTextOf(name, lang)) || null;
}

/** The gift whose link brought the player here, once its preview has loaded. */
export function usePendingGiftPreview(): GiftPreviewAnswer | null {
  const code = useGiftsStore(({ local }) => local.pending?.code ?? null);
  const signedIn = useSignedIn();
  const { data } = useQuery({
    ...giftPreviewQuery(code ?? '', useLang()),
    enabled: signedIn && code !== null,
    staleTime: Number.POSITIVE_INFINITY,
  });
  const waits = data?.state === 'waiting' || data?.state === 'boundToYou';
  return code !== null && waits ? data : null;
}

/** True if cached data shows that the player can open boxes at once. */
export function canOpenNow(): boolean {
  const me = queryClient.getQueryData<MeAnswer>([...ME_KEY, useLocaleStore.getState().lang]);
  return useSession.getState().accessToken !== null && hasFirstCard(me);
}

/** Boxes open only after the player's first find. If the count is missing, the server decides. */
export const hasFirstCard = (me: MeAnswer | null | undefined): boolean =>
  me ? me.progress.collection.totals.cards !== 0 : false;
