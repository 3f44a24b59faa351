import { isClientError } from '@/api/apiErrors';
import { invalidateQuery } from '@/api/invalidateQueries';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import type { GiftOpenAnswer } from '@/contract/gifts';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { invalidateRecipientSide } from '../changesActions';
import { MY_GIFTS_KEY } from '../queryKeys';
import { dropGift } from '../unseenStore';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey } from './giftBoxes';
import { classifyGiftError, isFinalGiftError } from './giftErrors';
import { giftBoxPreviewQuery, myGiftsQuery } from './giftsQuery';
import {
  markPendingGiftAsked,
  markPendingGiftClaimed,
  noteGiftBoxResting,
  offerGiftBoxAgain,
  pendingGift,
  settleGiftBox,
  useGiftsStore,
} from './giftsStore';

const lang = () => useLocaleStore.getState().lang;
const log = (line: string) => logWalk('gifts', line);
const later = (what: string) => (error: unknown) =>
  log(`${what} later: ${String(error).slice(0, 80)}`);

/** The code came with the install referrer, which the server counts. */
const cameByInstall = ({ code }: GiftBoxRef): boolean => {
  const pending = pendingGift();
  return code !== undefined && pending?.code === code && pending.source === 'referrer';
};

/** Refetches the player's gifts if they are older than an hour. Never fails. */
export const refreshMyGifts = (): Promise<unknown> =>
  queryClient.fetchQuery(myGiftsQuery(lang())).catch(later('mine'));

/**
 * Lets the server store the gift of a link for the player, who can open it after the first find.
 */
async function claimPendingGift(code: string): Promise<boolean> {
  markPendingGiftAsked(code);
  try {
    const { gift, replayed } = await socialApi.claimGift(code, cameByInstall({ code }));
    log(`claimed: ${gift.state}${replayed ? ' (replayed)' : ''}`);
    queryClient.setQueryData(giftBoxPreviewQuery({ code }, lang()).queryKey, gift);
    markPendingGiftClaimed(code);
    return true;
  } catch (error) {
    const kind = classifyGiftError(error);
    if (isClientError(error)) markPendingGiftAsked(code, false);
    if (!isFinalGiftError(kind)) throw error;
    log(`claim refused: ${kind}`);
    markPendingGiftClaimed(code);
    return false;
  }
}

/** Preloads the preview for the box's screen. Never fails. */
export async function prepareGiftBox(key: string, claims: boolean): Promise<void> {
  const ref = giftBoxRefOfKey(key);
  try {
    if (claims && (await claimPendingGift(key))) return;
    await queryClient.fetchQuery(giftBoxPreviewQuery(ref, lang()));
  } catch (error) {
    later(claims ? 'claim' : 'preview')(error);
  }
}

/** Offers boxes again that could not be loaded, as soon as one of them can. */
export async function offerUnreachedGifts(): Promise<void> {
  for (const key of useGiftsStore.getState().unreached) {
    const query = giftBoxPreviewQuery(giftBoxRefOfKey(key), lang());
    const error = await queryClient.fetchQuery({ ...query, staleTime: 0 }).then(
      () => null,
      (thrown: unknown) => classifyGiftError(thrown),
    );
    if (error === null || isFinalGiftError(error)) offerGiftBoxAgain(key);
  }
}

/**
 * Opens a gift. The request is stored until the player has seen the contents, so that a lost
 * response or a closed app does not skip the reveal.
 */
export async function openGift(ref: GiftBoxRef): Promise<GiftOpenAnswer> {
  const key = giftBoxKey(ref);
  const isOver = () => {
    settleGiftBox(ref);
    dropGift(key);
  };
  try {
    const answer =
      ref.code !== undefined
        ? await socialApi.openGift(ref.code, cameByInstall(ref))
        : await socialApi.openIncomingGift(ref.id);
    queryClient.setQueryData(giftBoxPreviewQuery(ref, lang()).queryKey, answer.gift);
    if (answer.state === 'opened') {
      log(`opened: ${answer.outcome}${answer.replayed ? ' (replayed)' : ''}`);
      settleGiftBox(ref);
      invalidateRecipientSide(answer.card?.id);
    } else {
      log('bound for tomorrow');
      isOver();
      noteGiftBoxResting(key);
      void invalidateQuery(queryClient, MY_GIFTS_KEY);
    }
    return answer;
  } catch (error) {
    const kind = classifyGiftError(error);
    log(`open failed: ${kind}`);
    if (isFinalGiftError(kind)) isOver();
    throw error;
  }
}
