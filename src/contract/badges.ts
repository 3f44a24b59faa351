export type Badge = {
  key: string;
  /** 0 until it is earned. */
  grade: number;
  /** 1 for a badge earned once. */
  maxGrade: number;
  hidden?: boolean;
  /** Kilometres with a fraction when `unit` is "km", else a count. */
  progress: number;
  /** Null at the top grade. */
  nextThreshold?: number | null;
  /** One per grade. */
  thresholds: number[];
  unit?: string;
  isNew?: boolean;
};

export type BadgesAnswer = { badges: Badge[] };

/** A grade reached by an action. A quiet one is told in the journal only. */
export type BadgeUp = { key: string; grade: number; quiet?: boolean };
