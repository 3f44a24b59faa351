import { deviceLook, look, lookPlace } from './looks.ts';
import { listOf, name, number, oneBy, type Read, record } from './reading.ts';

/** Something that a level unlocks. */
export const levelUnlock = oneBy(
  'kind',
  {
    VIEW_RADIUS: { viewRadiusM: number.needed },
    LOOK: { place: lookPlace.orNew, name },
  },
  { level: number },
);
export type LevelUnlock = Read<typeof levelUnlock>;

export const scannerState = record(() => ({
  level: number.needed,
  /** Never decreases. */
  totalXp: number,
  levelStartXp: number.orFrom(({ totalXp }) => totalXp as number),
  /** Null at the top level. */
  nextLevelXp: number.orNull,
  xpToNext: number.orFrom(({ nextLevelXp, totalXp }) =>
    Math.max(0, Number(nextLevelXp) - Number(totalXp)),
  ),
  viewRadiusM: number.needed,
  deviceLook,
  nextLook: look.orNull,
  nextUnlocks: listOf(levelUnlock),
}));
export type ScannerState = Read<typeof scannerState>;

/** The scanner after an action that gave experience. */
export const scannerProgress = record(() => ({
  ...scannerState.fields,
  gainedXp: number,
  levelBefore: number.orFrom(({ level }) => level as number),
  unlocked: listOf(levelUnlock),
  looksGained: listOf(look),
}));
export type ScannerProgress = Read<typeof scannerProgress>;
