/** What a player has done, kept as one document. New fields need a value in `newSave`. */
export type PlayerSave = {
  startedAt: string;
  totalXp: number;
  guestDemoEnded: boolean;
  /** Only administrators have one; above 0 it grants that reach. */
  adminRangeM: number | null | undefined;
};

export const newSave = (now: string): PlayerSave => ({
  startedAt: now,
  totalXp: 0,
  guestDemoEnded: false,
  adminRangeM: undefined,
});
