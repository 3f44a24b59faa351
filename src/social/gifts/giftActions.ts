import { isRefused } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { socialApi } from '@/api/socialApi';
import type { GiftOpenAnswer } from '@/contract/gifts';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey } from './giftBoxes';
import { invalidateRecipientSide } from './giftChangesActions';
import { classifyGiftError, isFinalGiftError } from './giftErrors';
import { MY_GIFTS_KEY } from './giftKeys';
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
import { dropGift } from './unseenGiftsStore';

const lang = () => useLocaleStore.getState().lang;
const log = (line: string) => logWalk('gifts', line);
const later = (what: string) => (error: unknown) =>
  log(`${what} later: ${String(error).slice(0, 80)}`);

/** It came with the installation itself, which the server counts. */
const cameByInstall = ({ code }: GiftBoxRef): boolean => {
  const pending = pendingGift();
  return code !== undefined && pending?.code === code && pending.source === 'referrer';
};

/** Reads the player's gifts, unless that was done within the hour. Never fails. */
export const refreshMyGifts = (): Promise<unknown> =>
  queryClient.fetchQuery(myGiftsQuery(lang())).catch(later('mine'));

/** Has the server keep the gift of a link for the player, who opens it after the first find. */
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
    if (isRefused(error)) markPendingGiftAsked(code, false);
    if (!isFinalGiftError(kind)) throw error;
    log(`claim refused: ${kind}`);
    markPendingGiftClaimed(code);
    return false;
  }
}

/** Learns beforehand what the box's screen will show. Never fails. */
export async function prepareGiftBox(key: string, claims: boolean): Promise<void> {
  const ref = giftBoxRefOfKey(key);
  try {
    if (claims && (await claimPendingGift(key))) return;
    await queryClient.fetchQuery(giftBoxPreviewQuery(ref, lang()));
  } catch (error) {
    later(claims ? 'claim' : 'preview')(error);
  }
}

/** Boxes that could not be reached come back as soon as one of them can. */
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
 * Opens a box. The phone remembers that the player has asked for it until what is in it has been seen, so
 * that a lost answer, or an app that was closed, takes the surprise from nobody.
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
      void readAgain(queryClient, MY_GIFTS_KEY);
    }
    return answer;
  } catch (error) {
    const kind = classifyGiftError(error);
    log(`open failed: ${kind}`);
    if (isFinalGiftError(kind)) isOver();
    throw error;
  }
}
