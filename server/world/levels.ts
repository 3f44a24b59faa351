/** Experience at which each level begins. */
const levelStarts = [
  0, 120, 280, 480, 740, 1060, 1450, 1900, 2450, 3100, 3900, 4900, 6100, 7500, 9200, 11200, 13600,
  16400, 19800, 24000,
];

const firstRadiusM = 300;
const radiusStepM = 60;

type LevelFacts = {
  level: number;
  levelStartXp: number;
  /** Null at the top level. */
  nextLevelXp: number | null;
  xpToNext: number;
  viewRadiusM: number;
};

export const topLevel = levelStarts.length;

export const viewRadiusOf = (level: number): number => firstRadiusM + (level - 1) * radiusStepM;

export function levelOf(totalXp: number): LevelFacts {
  const level = levelStarts.filter((start) => start <= totalXp).length;
  const nextLevelXp = levelStarts[level] ?? null;
  return {
    level,
    levelStartXp: levelStarts[level - 1] ?? 0,
    nextLevelXp,
    xpToNext: nextLevelXp === null ? 0 : nextLevelXp - totalXp,
    viewRadiusM: viewRadiusOf(level),
  };
}
