import { pickAge } from '@/cards/cardAge';
import type { GiftGenus, GiftLimits, SampleKind, SentGift } from '@/contract/gifts';
import type { PouchAnswer, PouchStack } from '@/contract/pouch';
import { localeOf } from '@/i18n/localeOf';
import { gifts } from '@/tokens/screens';
import { mergeRowsById } from '../listRows';
import type { GiftCreateErrorKind } from './giftErrors';

/** The server counts waiting gifts only for players who can give. */
export const pouchGiftsOn = (pouch: Pick<PouchAnswer, 'samples'> | null | undefined): boolean =>
  pouch?.samples?.some(({ giftWaiting }) => typeof giftWaiting === 'number') ?? false;

export const stackCanGive = ({
  finds,
  reconstructions,
}: Pick<PouchStack, 'finds' | 'reconstructions'>): boolean => finds + reconstructions > 0;

export const giftKindToCard = (kind: SampleKind) => (kind === 'FIND' ? 'CONFIRMED' : 'INFERRED');

/** Translation key suffix for a real find or a reconstruction. */
export const giftKindKey = (kind: SampleKind) => (kind === 'FIND' ? 'find' : 'recon');

export const giftGenusAge = ({ firstMa, lastMa }: GiftGenus['age']) => pickAge(firstMa, lastMa);

/** "November 12" in the given language; empty for an invalid time. */
export function giftDayText(
  time: string,
  language: string,
  month: 'long' | 'short' = 'long',
): string {
  const day = new Date(time);
  return Number.isNaN(day.getTime())
    ? ''
    : day.toLocaleDateString(localeOf(language), { day: 'numeric', month });
}

export const giftDefaultPage = (
  samples: readonly { sampleId: string }[],
  defaultSampleId: string | null,
): number =>
  Math.max(
    0,
    samples.findIndex(({ sampleId }) => sampleId === defaultSampleId),
  );

/** A few pages get a dot each, more are shown as a number. */
export function giftDotsMode(pages: number): 'none' | 'dots' | 'page' {
  if (pages <= 1) return 'none';
  return pages <= gifts.sheet.dotsMax ? 'dots' : 'page';
}

/** The cost of giving. Free once the creature is fully studied. */
export function giftPriceLine({ need, after }: { need: number | null; after: number | null }) {
  if (need === null) return { kind: 'free' as const };
  return after === null
    ? null
    : { kind: 'left' as const, left: Math.min(need, Math.max(0, after)), need };
}

type GiftLimit = 'limitPending' | 'limitDay';

/**
 * The limit that prevents giving. A limit in the latest error response overrides the earlier count.
 */
export function giftSheetLimit(
  limits: GiftLimits | null | undefined,
  failure: GiftCreateErrorKind | null | undefined,
): GiftLimit | null {
  if (failure === 'pendingLimit') return 'limitPending';
  if (failure === 'dailyLimit') return 'limitDay';
  if (!limits || limits.canGift) return null;
  return limits.pending >= limits.maxPending ? 'limitPending' : 'limitDay';
}

type SlotFacts = {
  failure: GiftCreateErrorKind | null | undefined;
  limit: GiftLimit | null;
  /** The gift is for a friend in the game, not for a link. */
  friend: boolean;
  hasOwnName: boolean;
};

/** The line below the buttons. It is emphasised if it shows why the gift cannot be given. */
export function giftSheetSlotLine({ failure, limit, friend, hasOwnName }: SlotFacts) {
  if (failure === 'offline' || failure === 'notFriend') return { key: failure, strong: true };
  if (limit) return { key: limit, strong: true };
  if (friend) return { key: 'friendWaits' as const, strong: false };
  return hasOwnName ? { key: 'friendSees' as const, strong: false } : null;
}

export const pendingOfCard = (
  pending: readonly SentGift[] | null | undefined,
  cardKey: string,
): SentGift[] => pending?.filter(({ genus }) => genus.cardKey === cardKey) ?? [];

/** Rows keep their positions during a refetch and while returned gifts fade out. */
export const mergePendingRows = <Row extends { id: string }>(
  shown: readonly Row[],
  fresh: readonly Row[],
  takingBack: ReadonlySet<string>,
): Row[] => mergeRowsById(shown, fresh, takingBack, ({ id }) => id);

/** Number of waiting gifts that are visible without scrolling. */
const PENDING_VISIBLE_ROWS = 3;
export const pendingVisibleRows = (waiting: number): number =>
  Math.min(PENDING_VISIBLE_ROWS, Math.max(1, waiting));
