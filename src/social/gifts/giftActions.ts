import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { socialApi } from '@/api/socialApi';
import { POUCH_KEY } from '@/api/stores/pouchCache';
import type { GiftOpenAnswer, MyGiftsAnswer, SentGift } from '@/contract/gifts';
import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { useLocaleStore } from '@/i18n/localeStore';
import { share } from '@/platform/share/share';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey } from './giftBoxes';
import { classifyGiftError, isFinalGiftError } from './giftErrors';
import { giftBoxPreviewQuery, MY_GIFTS_KEY, myGiftsQuery } from './giftsQuery';
import {
  markPendingGiftClaimed,
  noteGiftBoxResting,
  offerGiftBoxAgain,
  settleGiftBox,
  useGiftsStore,
} from './giftsStore';
import { setGiftUnseen } from './unseenGiftsStore';

const lang = () => useLocaleStore.getState().lang;
const log = (line: string) => logWalk('gifts', line);
const later = (what: string) => (error: unknown) =>
  log(`${what} later: ${String(error).slice(0, 80)}`);

/** It came with the installation itself, which the server counts. */
const cameByInstall = ({ code }: GiftBoxRef): boolean => {
  const { pending } = useGiftsStore.getState().local;
  return code !== undefined && pending?.code === code && pending.source === 'referrer';
};

/** Reads the player's gifts, unless that was done within the hour. Never fails. */
export const refreshMyGifts = (): Promise<unknown> =>
  queryClient.fetchQuery(myGiftsQuery(lang())).catch(later('mine'));

/** Has the server keep the gift of a link for the player, who opens it after the first find. */
async function claimPendingGift(code: string): Promise<boolean> {
  try {
    const { gift, replayed } = await socialApi.claimGift(code, cameByInstall({ code }));
    log(`claimed: ${gift.state}${replayed ? ' (replayed)' : ''}`);
    queryClient.setQueryData(giftBoxPreviewQuery({ code }, lang()).queryKey, gift);
    markPendingGiftClaimed(code);
    return true;
  } catch (error) {
    const kind = classifyGiftError(error);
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

/** What a new creature or sample, and a new friend, change. */
function readAfterOpening(cardId: string | undefined): void {
  const keys = [
    POUCH_KEY,
    ['collection'],
    ['me'],
    ['badges'],
    ['gifts', 'mine'],
    ['gifts', 'friends'],
  ];
  for (const queryKey of keys) void readAgain(queryClient, queryKey);
  if (cardId !== undefined) void readAgain(queryClient, ['card', cardId]);
}

/**
 * Opens a box. The phone remembers that the player has asked for it until what is in it has been seen, so
 * that a lost answer, or an app that was closed, takes the surprise from nobody.
 */
export async function openGift(ref: GiftBoxRef): Promise<GiftOpenAnswer> {
  const key = giftBoxKey(ref);
  const isOver = () => {
    settleGiftBox(ref);
    setGiftUnseen(key, false);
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
      readAfterOpening(answer.card?.id);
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

const changeMyGifts = (change: (mine: MyGiftsAnswer) => MyGiftsAnswer) =>
  queryClient.setQueriesData<MyGiftsAnswer | null>({ queryKey: MY_GIFTS_KEY }, (mine) =>
    mine ? change(mine) : mine,
  );

/** The player has heard that friends have opened these. Never fails. */
export function markGiftsOpenedSeen(ids: string[]): void {
  changeMyGifts((mine) => ({ ...mine, opened: mine.opened.filter(({ id }) => !ids.includes(id)) }));
  socialApi.markGiftsOpenedSeen(ids).catch(later('opened seen'));
}

/** Takes a gift back that nobody has opened. */
export async function revokeGift(giftId: string): Promise<void> {
  try {
    await socialApi.revokeGift(giftId);
    log('revoked');
    changeMyGifts((mine) => ({ ...mine, pending: mine.pending.filter(({ id }) => id !== giftId) }));
    const keys = [POUCH_KEY, ['gifts', 'stack'], MY_GIFTS_KEY, ['collection']];
    for (const queryKey of keys) void readAgain(queryClient, queryKey);
  } catch (error) {
    log(`revoke failed: ${String(error).slice(0, 80)}`);
    void readAgain(queryClient, MY_GIFTS_KEY);
    throw error;
  }
}

/** Hands the gift's link to a friend. `name` is the player's own in the game. Never fails. */
export async function shareGift({ link }: SentGift, name: string | null): Promise<boolean> {
  if (!link) return false;
  const message = name
    ? i18n.t('gifts.shareText', { name, link })
    : i18n.t('gifts.shareTextNoName', { link });
  try {
    return await share.text(message);
  } catch (error) {
    log(`share failed: ${String(error).slice(0, 80)}`);
    return false;
  }
}
