import { deviceLook, look, lookPlace } from './looks.ts';
import { listOf, name, number, oneBy, type Read, record } from './reading.ts';

/** One thing that a level opens. */
export const levelUnlock = oneBy(
  'kind',
  {
    VIEW_RADIUS: { viewRadiusM: number.needed },
    LOOK: { place: lookPlace.needed, name },
  },
  { level: number.needed },
);
export type LevelUnlock = Read<typeof levelUnlock>;

export const scannerState = record(() => ({
  level: number.needed,
  /** Never falls for one player. */
  totalXp: number.needed,
  levelStartXp: number.needed,
  /** Null at the top level. */
  nextLevelXp: number.orNull,
  xpToNext: number.needed,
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
  levelBefore: number.needed,
  unlocked: listOf(levelUnlock),
  looksGained: listOf(look),
}));
export type ScannerProgress = Read<typeof scannerProgress>;
