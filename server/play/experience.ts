import type { Look } from '../../src/contract/looks.ts';
import type { LevelUnlock, ScannerProgress, ScannerState } from '../../src/contract/scanner.ts';
import type { Lang } from '../http/endpoint.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { levelOf, topLevel, viewRadiusOf } from '../world/levels.ts';
import { looksOfLevel } from '../world/looks.ts';
import { deviceLook, giveLook, lookRecord, nextLevelLook } from './wardrobe.ts';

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

/** The looks of the levels above one, up to the one reached. */
export function giveLevelLooks(save: PlayerSave, above: number, lang: Lang): Look[] {
  const levels = Array.from(
    { length: levelOf(save.totalXp).level - above },
    (_, i) => above + 1 + i,
  );
  const rules = levels.flatMap(looksOfLevel);
  for (const rule of rules) giveLook(save, rule, lang);
  return rules.map((rule) => lookRecord(save, rule, lang)).filter(({ isNew }) => isNew);
}

/** Adds experience that no answer speaks of. A level that it brings is told with the next one. */
export function gainXpQuietly(save: PlayerSave, xp: number, lang: Lang): void {
  const before = levelOf(save.totalXp).level;
  save.totalXp += xp;
  if (levelOf(save.totalXp).level === before) return;
  save.toldLevel ??= before;
  giveLevelLooks(save, before, lang);
}

/** Adds experience, with what the reached levels bring. `gained` are looks given on the way. */
export function gainXp(
  save: PlayerSave,
  xp: number,
  lang: Lang,
  gained: readonly (Look | null)[] = [],
): ScannerProgress {
  const levelBefore = save.toldLevel ?? levelOf(save.totalXp).level;
  save.toldLevel = null;
  save.totalXp += xp;
  const looksGained = [
    ...gained.filter((look) => look !== null),
    ...giveLevelLooks(save, levelBefore, lang),
  ];
  const state = scannerState(save, lang);
  const unlocked = Array.from({ length: state.level - levelBefore }, (_, i) =>
    unlocksOf(levelBefore + 1 + i, lang),
  ).flat();
  return { ...state, gainedXp: xp, levelBefore, unlocked, looksGained };
}

/** The same, or null when the player has nothing to hear of. */
export const tellGains = (
  save: PlayerSave,
  xp: number,
  lang: Lang,
  gained: readonly (Look | null)[],
): ScannerProgress | null =>
  xp > 0 || save.toldLevel !== null || gained.some((look) => look !== null)
    ? gainXp(save, xp, lang, gained)
    : null;
