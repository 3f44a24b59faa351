import type { Look } from '../../src/contract/looks.ts';
import type { LevelUnlock, ScannerProgress, ScannerState } from '../../src/contract/scanner.ts';
import type { Lang } from '../http/endpoint.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { levelOf, topLevel, viewRadiusOf } from '../world/levels.ts';
import { looksOfLevel } from '../world/looks.ts';
import { deviceLook, giveLook, nextLevelLook } from './wardrobe.ts';

const unlocksOf = (level: number, lang: Lang): LevelUnlock[] => [
  { level, kind: 'VIEW_RADIUS', viewRadiusM: viewRadiusOf(level) },
  ...looksOfLevel(level).map(
    ({ place, name }): LevelUnlock => ({ level, kind: 'LOOK', place, name: name[lang] }),
  ),
];

export function scannerState(save: PlayerSave, lang: Lang): ScannerState {
  const facts = levelOf(save.totalXp);
  return {
    ...facts,
    totalXp: save.totalXp,
    deviceLook: deviceLook(save, lang),
    nextLook: nextLevelLook(save, lang)?.look ?? null,
    nextUnlocks: facts.level < topLevel ? unlocksOf(facts.level + 1, lang) : [],
  };
}

/** Adds experience, with what the reached levels bring. `gained` are looks given on the way. */
export function gainXp(
  save: PlayerSave,
  xp: number,
  lang: Lang,
  gained: readonly (Look | null)[] = [],
): ScannerProgress {
  const before = levelOf(save.totalXp).level;
  save.totalXp += xp;
  const { level } = levelOf(save.totalXp);
  const unlocked: LevelUnlock[] = [];
  const looksGained = gained.filter((look) => look !== null);
  for (let reached = before + 1; reached <= level; reached++) {
    unlocked.push(...unlocksOf(reached, lang));
    for (const rule of looksOfLevel(reached)) {
      const look = giveLook(save, rule, lang);
      if (look) looksGained.push(look);
    }
  }
  return { ...scannerState(save, lang), gainedXp: xp, levelBefore: before, unlocked, looksGained };
}
