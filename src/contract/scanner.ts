import { deviceLook, look, lookPlace } from './looks.ts';
import { discriminatedUnion, type Infer, listOf, name, number, object } from './schema.ts';

/** Something that a level unlocks. */
export const levelUnlock = discriminatedUnion(
  'kind',
  {
    VIEW_RADIUS: { viewRadiusM: number.required },
    LOOK: { place: lookPlace.orUnknown, name },
  },
  { level: number },
);
export type LevelUnlock = Infer<typeof levelUnlock>;

export const scannerState = object(() => ({
  level: number.required,
  /** Never decreases. */
  totalXp: number,
  levelStartXp: number.defaultFrom(({ totalXp }) => totalXp as number),
  /** Null at the top level. */
  nextLevelXp: number.orNull,
  xpToNext: number.defaultFrom(({ nextLevelXp, totalXp }) =>
    Math.max(0, Number(nextLevelXp) - Number(totalXp)),
  ),
  viewRadiusM: number.required,
  deviceLook,
  nextLook: look.orNull,
  nextUnlocks: listOf(levelUnlock),
}));
export type ScannerState = Infer<typeof scannerState>;

/** The scanner after an action that gave experience. */
export const scannerProgress = object(() => ({
  ...scannerState.fields,
  gainedXp: number,
  levelBefore: number.defaultFrom(({ level }) => level as number),
  unlocked: listOf(levelUnlock),
  looksGained: listOf(look),
}));
export type ScannerProgress = Infer<typeof scannerProgress>;
