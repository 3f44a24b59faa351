import type { DeviceLook, Look, LookPlace } from './looks.ts';

/** One thing that a level opens. */
export type LevelUnlock =
  | { level: number; kind: 'VIEW_RADIUS'; viewRadiusM: number }
  | { level: number; kind: 'LOOK'; place: LookPlace; name: string };

export type ScannerState = {
  level: number;
  /** Never falls for one player. */
  totalXp: number;
  levelStartXp: number;
  /** Null at the top level. */
  nextLevelXp: number | null;
  xpToNext: number;
  viewRadiusM: number;
  deviceLook: DeviceLook;
  nextLook: Look | null;
  nextUnlocks: LevelUnlock[];
};

/** The scanner after an action that gave experience. */
export type ScannerProgress = ScannerState & {
  gainedXp: number;
  levelBefore: number;
  unlocked: LevelUnlock[];
  looksGained: Look[];
};
