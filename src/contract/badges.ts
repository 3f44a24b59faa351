import { flag, type Infer, listOf, nonEmptyText, number, object, text } from './schema.ts';

const badge = object(() => ({
  key: nonEmptyText.required,
  /** 0 until the badge is earned. */
  grade: number,
  /** 1 for a badge without grades. */
  maxGrade: number.default(1),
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
export type Badge = Infer<typeof badge>;

export const badgesAnswer = object({ badges: listOf(badge) });
export type BadgesAnswer = Infer<typeof badgesAnswer>;

/** A grade that an action has earned. A quiet one appears only in the journal. */
export const badgeUp = object(() => ({
  key: nonEmptyText.required,
  grade: number.default(1),
  quiet: flag.optional,
}));
export type BadgeUp = Infer<typeof badgeUp>;
