import { queryOptions, useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { ME_KEY } from '@/api/meQuery';
import { socialApi } from '@/api/socialApi';
import { unlessOff } from '@/api/unlessOff';
import type { MeAnswer } from '@/contract/account';
import type { GiftOpenedNotice, GiftPreviewAnswer, MyGiftsAnswer } from '@/contract/gifts';
import type { AppLang } from '@/i18n/language';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { noGiftRetry as retry } from '../noRetry';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey } from './giftBoxes';
import { applyIncomingGifts, useGiftsStore } from './giftsStore';

export const MY_GIFTS_KEY = ['gifts', 'mine'] as const;
const myGiftsFreshMs = 3_600_000;
const previewFreshMs = 15_000;

const useSignedIn = () => useSession((session) => session.accessToken !== null);
const useLang = () => useLocaleStore((state) => state.lang);

/** Null while gifts are switched off for the player. */
export const myGiftsQuery = (lang: AppLang) =>
  queryOptions({
    queryKey: [...MY_GIFTS_KEY, lang],
    queryFn: async (): Promise<MyGiftsAnswer | null> => {
      const answer = await unlessOff(socialApi.getMyGifts);
      applyIncomingGifts(answer?.incoming);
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
/** Gifts of the player's that friends have opened, and of which nothing was told yet. */
export const useGiftOpenedNotices = () => useMyGifts().data?.opened ?? noNotices;

/** What can be seen of a gift before it is opened. */
export const giftBoxPreviewQuery = (ref: GiftBoxRef, lang: AppLang) =>
  queryOptions({
    queryKey: ['gifts', 'preview', giftBoxKey(ref), lang],
    queryFn: (): Promise<GiftPreviewAnswer> =>
      ref.code !== undefined
        ? socialApi.getGiftPreview(ref.code)
        : socialApi.getIncomingGift(ref.id),
    staleTime: previewFreshMs,
    retry,
  });

/** The player as far as known: read once, and again only when others read. */
export function usePassiveMe(): MeAnswer | null {
  const enabled = useSignedIn();
  const { data } = useQuery({
    queryKey: [...ME_KEY, useLang()],
    queryFn: api.getMe,
    enabled,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return enabled ? (data ?? null) : null;
}

/** The gift that has brought the player here, once it is known to wait. */
export function usePendingGiftPreview(): GiftPreviewAnswer | null {
  const code = useGiftsStore(({ local }) => local.pending?.code ?? null);
  const signedIn = useSignedIn();
  const query = giftBoxPreviewQuery(giftBoxRefOfKey(code ?? ''), useLang());
  const { data } = useQuery({
    ...query,
    enabled: signedIn && code !== null,
    staleTime: Number.POSITIVE_INFINITY,
  });
  const waits = data?.state === 'waiting' || data?.state === 'boundToYou';
  return code !== null && waits ? data : null;
}
