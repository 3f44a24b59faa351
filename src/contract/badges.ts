import { flag, listOf, number, type Read, record, text, word } from './reading.ts';

const badge = record(() => ({
  key: word.needed,
  /** 0 until the badge is earned. */
  grade: number,
  /** 1 for a badge without grades. */
  maxGrade: number.or(1),
  hidden: flag.optional,
  /** Kilometres with a fraction if `unit` is "km", otherwise a count. */
  progress: number,
  /** Null at the top grade. */
  nextThreshold: number.orNull.optional,
  /** One per grade. */
  thresholds: listOf(number),
  unit: text.optional,
  isNew: flag.optional,
}));
export type Badge = Read<typeof badge>;

export const badgesAnswer = record({ badges: listOf(badge) });
export type BadgesAnswer = Read<typeof badgesAnswer>;

/** A grade that an action has earned. A quiet one appears only in the journal. */
export const badgeUp = record(() => ({
  key: word.needed,
  grade: number.or(1),
  quiet: flag.optional,
}));
export type BadgeUp = Read<typeof badgeUp>;
