import { useMutation } from '@tanstack/react-query';
import { invalidateQuery } from '@/api/invalidateQueries';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { POUCH_KEY } from '@/api/stores/pouchCache';
import type { GiftPreviewAnswer, MyGiftsAnswer, SentGift } from '@/contract/gifts';
import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { share } from '@/platform/share/share';
import { invalidateFriends, invalidateGiverSide, invalidateWithCards } from '../changesActions';
import { MY_GIFTS_KEY, PREVIEW_KEY, STACK_KEY } from '../queryKeys';
import { classifyGiftCreateError, classifyGiftRevokeError } from './giftErrors';
import { useOwnGameName } from './giftsQuery';

const log = (line: string) => logWalk('gifts', line);

const changeMyGifts = (change: (mine: MyGiftsAnswer) => MyGiftsAnswer) =>
  queryClient.setQueriesData<MyGiftsAnswer | null>({ queryKey: MY_GIFTS_KEY }, (mine) =>
    mine ? change(mine) : mine,
  );

/** A spare id alone creates a gift with a link. */
type GiftToSend = string | { sampleId: string; friendId?: string | null };

/**
 * Gives a spare. The gift may exist although the response was lost: sending the same spare again
 * returns the same gift, also after a restart.
 */
export const useCreateGift = (cardId: string | null) =>
  useMutation({
    mutationFn: (gift: GiftToSend) =>
      typeof gift === 'string'
        ? socialApi.createGift(gift)
        : socialApi.createGift(gift.sampleId, gift.friendId),
    onSuccess: ({ gift, replayed }) => {
      log(`created${gift.way === 'inGame' ? ' in game' : ''}${replayed ? ' (replayed)' : ''}`);
      invalidateGiverSide(cardId);
    },
    onError: (error) => {
      const kind = classifyGiftCreateError(error);
      log(`create refused: ${kind}`);
      // The gift may have been created: refetch the screens below, but keep the sheet's spares.
      if (kind === 'offline') invalidateWithCards([POUCH_KEY, MY_GIFTS_KEY]);
      else if (kind !== 'login') void invalidateQuery(queryClient, STACK_KEY);
      if (kind === 'notFriend') invalidateFriends();
    },
  });

const dropSentGift = (giftId: string) =>
  changeMyGifts((mine) => ({ ...mine, pending: mine.pending.filter(({ id }) => id !== giftId) }));

/** Takes back an unopened gift. */
export const useRevokeGift = (cardId: string | null = null) =>
  useMutation({
    mutationFn: socialApi.revokeGift,
    onSuccess: (_, giftId) => {
      log('revoked');
      dropSentGift(giftId);
      // Without this, the gift's own screen would take a gift missing from the list for an opened
      // one.
      queryClient.setQueriesData<GiftPreviewAnswer>({ queryKey: PREVIEW_KEY }, (preview) =>
        preview?.id === giftId ? { ...preview, state: 'gone' } : preview,
      );
      invalidateGiverSide(cardId);
    },
    onError: (error, giftId) => {
      log(`revoke failed: ${String(error).slice(0, 80)}`);
      if (classifyGiftRevokeError(error) === 'alreadyOpened') dropSentGift(giftId);
      // The gift may have been taken back although the response was lost.
      invalidateGiverSide(cardId);
    },
  });

/** Reports that the player has been notified of these opened gifts; without ids, of all. */
export const useMarkGiftsOpenedSeen = () =>
  useMutation({
    mutationFn: (ids: string[] | undefined) => socialApi.markGiftsOpenedSeen(ids),
    onMutate: (ids) => {
      changeMyGifts((mine) => ({
        ...mine,
        opened: mine.opened.filter(({ id }) => ids && !ids.includes(id)),
      }));
    },
    onError: (error) => log(`opened seen later: ${String(error).slice(0, 80)}`),
  });

/** Opens the share dialog with a gift's link. Resolves to true if the link was shared. */
export function useShareGift(): (gift: Pick<SentGift, 'link'>) => Promise<boolean> {
  const name = useOwnGameName();
  return async ({ link }) => {
    if (!link) return false;
    const message = name
      ? i18n.t('gifts.shareText', { name, link })
      : i18n.t('gifts.shareTextNoName', { link });
    try {
      return await share.text(message);
    } catch (error) {
      logWalk('gifts', `share failed: ${String(error).slice(0, 80)}`);
      return false;
    }
  };
}
