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

/** Gives the looks of all levels after `above`, up to the current one. */
export function giveLevelLooks(save: PlayerSave, above: number, lang: Lang): Look[] {
  const levels = Array.from(
    { length: levelOf(save.totalXp).level - above },
    (_, i) => above + 1 + i,
  );
  const rules = levels.flatMap(looksOfLevel);
  for (const rule of rules) giveLook(save, rule, lang);
  return rules.map((rule) => lookRecord(save, rule, lang)).filter(({ isNew }) => isNew);
}

/**
 * Adds experience that the response does not contain. If it reaches a new level, the next `gainXp`
 * reports it.
 */
export function gainXpQuietly(save: PlayerSave, xp: number, lang: Lang): void {
  const before = levelOf(save.totalXp).level;
  save.totalXp += xp;
  if (levelOf(save.totalXp).level === before) return;
  save.toldLevel ??= before;
  giveLevelLooks(save, before, lang);
}

/**
 * Adds experience, and returns it with everything that the new levels unlock. `gained` are looks
 * that the same request has given.
 */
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

/** Like `gainXp`, but null if there is nothing to report. */
export const tellGains = (
  save: PlayerSave,
  xp: number,
  lang: Lang,
  gained: readonly (Look | null)[],
): ScannerProgress | null =>
  xp > 0 || save.toldLevel !== null || gained.some((look) => look !== null)
    ? gainXp(save, xp, lang, gained)
    : null;
