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

/** The end of the names of texts that tell a find from a reconstruction. */
export const giftKindKey = (kind: SampleKind) => (kind === 'FIND' ? 'find' : 'recon');

export const giftGenusAge = ({ firstMa, lastMa }: GiftGenus['age']) => pickAge(firstMa, lastMa);

/** "November 12", as the language writes it; empty for anything that is no time. */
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

/** The spare that is shown first. */
export const giftDefaultPage = (
  samples: readonly { sampleId: string }[],
  defaultSampleId: string | null,
): number =>
  Math.max(
    0,
    samples.findIndex(({ sampleId }) => sampleId === defaultSampleId),
  );

/** Few pages have a dot each, more are counted. */
export function giftDotsMode(pages: number): 'none' | 'dots' | 'page' {
  if (pages <= 1) return 'none';
  return pages <= gifts.sheet.dotsMax ? 'dots' : 'page';
}

/** What giving costs: nothing once the creature is fully studied. */
export function giftPriceLine({ need, after }: { need: number | null; after: number | null }) {
  if (need === null) return { kind: 'free' as const };
  return after === null
    ? null
    : { kind: 'left' as const, left: Math.min(need, Math.max(0, after)), need };
}

type GiftLimit = 'limitPending' | 'limitDay';

/** The limit that keeps the player from giving. What the server has just refused goes before its earlier count. */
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
  /** The gift goes to a friend in the game. */
  friend: boolean;
  hasOwnName: boolean;
};

/** The line under the keys; a strong one says what is in the way. */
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

/** Rows keep their places while the list is read again, and while those taken back fade out. */
export const mergePendingRows = <Row extends { id: string }>(
  shown: readonly Row[],
  fresh: readonly Row[],
  takingBack: ReadonlySet<string>,
): Row[] => mergeRowsById(shown, fresh, takingBack, ({ id }) => id);

/** So many waiting gifts are seen without scrolling. */
export const PENDING_VISIBLE_ROWS = 3;
export const pendingVisibleRows = (waiting: number): number =>
  Math.min(PENDING_VISIBLE_ROWS, Math.max(1, waiting));
