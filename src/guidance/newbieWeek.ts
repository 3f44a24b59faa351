import type { NewbieGift, NewbieGiftKind, NewbieWeek } from '@/contract/guidance';
import { isKnownCode } from '@/contract/unknownCode';
import type { Glyph } from '@/foundation/ui/iconNames';
import { formatNumber } from '@/i18n/formatNumber';
import type { Translate } from '@/i18n/translate';

// The server decides about the week. `filled` may be one lower than the server's value, until the
// animation of the new cell has run.

type Week = Pick<NewbieWeek, 'cells' | 'gifts' | 'todayCounted'>;
type GiftKind = NewbieGift['kind'];

const giftLooks = {
  signal: { word: 'signal', glyph: 'ion:radio' },
  shinyNext: { word: 'shiny', glyph: 'mci:star-four-points' },
  xp: { word: 'xp', glyph: 'ion:add-circle' },
  cosmetic: { word: 'look', glyph: 'ion:color-palette' },
  weekScreen: { word: 'week', glyph: 'ion:flag' },
} as const satisfies Record<NewbieGiftKind, { word: string; glyph: Glyph }>;

/** Used for gifts that this version does not know. */
const plainGift = { word: 'other', glyph: 'ion:gift' } as const;
const lookOf = (kind: GiftKind) => (isKnownCode(kind, giftLooks) ? giftLooks[kind] : plainGift);

/** The part of the translation key that names the gift. */
export const giftTextKey = (kind: GiftKind) => lookOf(kind).word;

export function giftGlyph(kind: GiftKind, filled: boolean): Glyph {
  const { glyph } = lookOf(kind);
  return filled ? glyph : `${glyph}-outline`;
}

/** "nextCounted": today already counts, so this cell can be filled on another day. */
export type WeekCellKind = 'filled' | 'next' | 'nextCounted' | 'ahead';
export type WeekCellSeal = 'moon' | 'waiting' | 'given';

export function cellKind(cell: number, { todayCounted }: Week, filled: number): WeekCellKind {
  if (cell <= filled) return 'filled';
  if (cell > filled + 1) return 'ahead';
  return todayCounted ? 'nextCounted' : 'next';
}

export const giftOfCell = ({ gifts }: Week, cell: number): NewbieGift | null =>
  gifts.find((gift) => gift.cell === cell) ?? null;

export function cellSeal(cell: number, week: Week, filled: number): WeekCellSeal | null {
  const kind = cellKind(cell, week, filled);
  if (kind === 'nextCounted') return 'moon';
  const state = kind === 'filled' ? giftOfCell(week, cell)?.state : null;
  return state === 'waiting' || state === 'given' ? state : null;
}

/** Sorted by day; gifts of the same day keep their order. */
export const giftRows = ({ gifts }: Week): NewbieGift[] =>
  [...gifts].sort((one, other) => one.cell - other.cell);

export const nextGiftAhead = (week: Week, filled: number): NewbieGift | null =>
  giftRows(week).find(({ cell }) => cell > filled) ?? null;

export function chipGlyph(week: Week, filled: number): Glyph {
  const next = nextGiftAhead(week, filled);
  return next ? giftGlyph(next.kind, false) : giftGlyph('weekScreen', true);
}

export const weekCounter = ({ filled, cells }: Pick<NewbieWeek, 'filled' | 'cells'>) =>
  `${filled}/${cells}`;

const giftName = (t: Translate, { kind }: NewbieGift) =>
  t(`newbieWeek.gift.${giftTextKey(kind)}.short`);

/** Names the next gift; empty if there is none. */
export function statusLine(t: Translate, week: NewbieWeek): string {
  const next = nextGiftAhead(week, week.filled);
  if (!next) return '';
  // The first cell has no gift, so the first day must not promise one.
  if (!week.todayCounted && next.cell > week.filled + 1) return kitClosedLine(t, week);
  const key = week.todayCounted ? 'newbieWeek.status.later' : 'newbieWeek.status.next';
  return t(key, { gift: giftName(t, next) });
}

/** The same, with the wording for completed first goals. */
export function kitClosedLine(t: Translate, week: NewbieWeek): string {
  const next = nextGiftAhead(week, week.filled);
  return next ? t('newbieWeek.kitClosed.next', { gift: giftName(t, next) }) : '';
}

export function giftRowText(t: Translate, gift: NewbieGift): string {
  const { cell, xp, state, kind } = gift;
  const word = giftTextKey(kind);
  if (state === 'waiting' && (word === 'signal' || word === 'shiny')) {
    return t(`newbieWeek.gift.${word}.waiting`);
  }
  if (xp == null && (word === 'xp' || word === 'week')) {
    return t(`newbieWeek.gift.${word}.rowPlain`, { cell });
  }
  return t(`newbieWeek.gift.${word}.row`, { cell, xp });
}

/** The completed week for the summary, with all gifts given. */
export const weekScreenStripDone = (week: NewbieWeek): NewbieWeek => ({
  ...week,
  filled: week.cells,
  todayCounted: true,
  gifts: week.gifts.map((gift) => ({ ...gift, state: 'given' })),
});

/** The week before its last day, where the summary's animation starts. */
export const weekScreenStripBefore = (week: NewbieWeek): NewbieWeek => ({
  ...week,
  filled: week.cells - 1,
  todayCounted: false,
  gifts: week.gifts.map((gift) => ({
    ...gift,
    state: gift.cell >= week.cells ? 'ahead' : 'given',
  })),
});

export const weekScreenXp = ({ gifts }: Week): number | null =>
  gifts.find(({ kind }) => kind === 'weekScreen')?.xp || null;

export const weekScreenKm = (km: number | null, lang: string): string | null =>
  km === null || !Number.isFinite(km)
    ? null
    : new Intl.NumberFormat(lang, { minimumFractionDigits: 1, maximumFractionDigits: 1 }).format(
        km,
      );

export const weekScreenAge = (ageMa: number | null, lang: string): string | null =>
  ageMa === null ? null : formatNumber(ageMa, lang, 0, ageMa < 10 ? 1 : 0);
