import type { BadgeKey } from '../../src/contract/badgeKeys.ts';
import type { Badge } from '../../src/contract/badges.ts';

/** Counters and maximums. */
export type Tally =
  | 'scans'
  | 'walks'
  | 'km'
  | 'longestWalkKm'
  | 'oldestMa'
  | 'fullestInterval'
  | 'firstFinds'
  | 'returns'
  | 'rain'
  | 'afterRain'
  | 'snow'
  | 'frost'
  | 'fog'
  | 'lowTide'
  | 'afterStorm'
  | 'weekendDawn'
  | 'newYear'
  | 'walkTasks'
  | 'weatherTasks'
  | 'reachedGoals'
  | 'foundGoals'
  | 'oneDayAlbums';

/** Sets of distinct things that a player has met. */
export type MetSet =
  | 'sites'
  | 'areas'
  | 'riverSites'
  | 'shoreSites'
  | 'intervals'
  | 'days'
  | 'years'
  | 'months'
  | 'weekdays'
  | 'greenDays'
  | 'earlyDays'
  | 'duskDays'
  | 'sunsetDays'
  | 'turningDays'
  | 'fullMoonNights'
  | 'meteorShowers'
  | 'creatures'
  | 'realFinds'
  | 'plants'
  | 'albums'
  | 'extras'
  | 'closedAlbums'
  | 'readLayers'
  | 'minerals'
  | 'studiedMinerals'
  | 'fullShelves'
  | 'junk';

/** The numbers that badges are earned by. */
export type BadgeStats = {
  tallies: Partial<Record<Tally, number>>;
  met: Partial<Record<MetSet, readonly string[]>>;
};

/** Refers to a counter, or to the size of a set. */
type Measure = { of: 'tallies'; name: Tally } | { of: 'met'; name: MetSet };

type BadgeRule = {
  key: BadgeKey;
  thresholds: number[];
  counts: Measure;
  unit?: 'km';
  /** Hidden until it is earned. */
  secret?: boolean;
};

const tally = (name: Tally): Measure => ({ of: 'tallies', name });
const met = (name: MetSet): Measure => ({ of: 'met', name });
const measure = ({ tallies, met }: BadgeStats, { of, name }: Measure): number =>
  of === 'tallies' ? (tallies[name] ?? 0) : (met[name]?.length ?? 0);

const rule = (key: BadgeKey, counts: Measure, ...thresholds: number[]): BadgeRule => ({
  key,
  thresholds,
  counts,
});
const secret = (key: BadgeKey, counts: Measure, threshold: number): BadgeRule => ({
  ...rule(key, counts, threshold),
  secret: true,
});

/** In display order. */
const rules: readonly BadgeRule[] = [
  rule('firstScan', tally('scans'), 1),
  rule('firstCard', met('creatures'), 1),
  rule('firstWalk', tally('walks'), 1),
  rule('reader', met('sites'), 5, 15, 40, 75, 150, 300, 600),
  rule('collector', met('creatures'), 5, 15, 30, 45, 60, 100, 150),
  rule('genuine', met('realFinds'), 1, 5, 10, 20, 40, 60),
  rule('timeLadder', met('intervals'), 3, 6, 9, 12, 15),
  rule('deepestTime', tally('oldestMa'), 100, 200, 300, 400, 490),
  rule('oneHorizon', tally('fullestInterval'), 6, 9, 12),
  rule('botanist', met('plants'), 2, 5, 9, 14),
  rule('pioneer', tally('firstFinds'), 10, 25, 50, 100, 200),
  rule('loyalty', tally('returns'), 1, 5, 15),
  rule('shoreline', met('shoreSites'), 1, 5, 15),
  rule('earlyRiser', met('earlyDays'), 1, 5, 15),
  rule('nightOwl', met('duskDays'), 1, 5, 15),
  { ...rule('walker', tally('km'), 1, 5, 20, 50, 100, 250), unit: 'km' },
  { ...rule('longWalk', tally('longestWalkKm'), 1, 3, 5, 10, 15), unit: 'km' },
  rule('newGround', met('areas'), 2, 5, 10, 25),
  rule('fieldDays', met('days'), 3, 7, 14, 30, 60, 100),
  rule('wholeWeek', met('weekdays'), 4, 6, 7),
  rule('twelveMonths', met('months'), 2, 4, 8, 12),
  rule('greenDays', met('greenDays'), 1, 5, 15),
  rule('freshWater', met('riverSites'), 1, 5, 15),
  rule('sunset', met('sunsetDays'), 1, 5, 15),
  rule('afterRain', tally('afterRain'), 1, 5, 15),
  rule('fullMoon', met('fullMoonNights'), 1, 3, 6),
  rule('rainScan', tally('rain'), 1, 5, 15),
  rule('snow', tally('snow'), 1, 5, 15),
  rule('frost', tally('frost'), 1, 5, 15),
  rule('fog', tally('fog'), 1, 5, 15),
  rule('lowTide', tally('lowTide'), 1, 5, 15),
  rule('meteors', met('meteorShowers'), 1, 3, 5),
  rule('yearCircle', met('turningDays'), 1, 2, 3, 4),
  rule('afterStorm', tally('afterStorm'), 1),
  rule('albumsClosed', met('closedAlbums'), 1, 3, 6, 12),
  rule('layerRead', met('readLayers'), 1, 3, 6, 12),
  rule('albumShelf', met('albums'), 3, 6, 10, 19),
  rule('beyondAlbum', met('extras'), 1, 3, 8),
  rule('minerals', met('minerals'), 1, 5, 12, 17),
  rule('rockShelf', met('fullShelves'), 1, 3, 5),
  rule('oddsAndEnds', met('junk'), 1, 3, 6),
  rule('wellStudied', met('studiedMinerals'), 1, 4, 10),
  rule('walkTasks', tally('walkTasks'), 1, 5, 10, 20, 50),
  rule('weatherTasks', tally('weatherTasks'), 1, 5, 15),
  rule('reachedGoal', tally('reachedGoals'), 3, 10, 25),
  rule('foundGoal', tally('foundGoals'), 1, 10, 20),
  secret('sundayDawn', tally('weekendDawn'), 1),
  secret('oneDayAlbum', tally('oneDayAlbums'), 1),
  secret('newYear', tally('newYear'), 1),
  secret('thousandth', met('sites'), 1000),
];

const gradeOf = ({ thresholds }: BadgeRule, progress: number): number =>
  thresholds.filter((threshold) => threshold <= progress).length;

type EarnedBadges = Record<string, { grade: number; isNew: boolean }>;

export const badgeGrades = (deeds: BadgeStats): Record<string, number> =>
  Object.fromEntries(rules.map((item) => [item.key, gradeOf(item, measure(deeds, item.counts))]));

export function badgeList(deeds: BadgeStats, earned: EarnedBadges): Badge[] {
  return rules.map((item, i) => {
    const progress = measure(deeds, item.counts);
    const { grade: told = 0, isNew = false } = earned[item.key] ?? {};
    // Walking can earn a badge between scans. The list shows it at once; the celebration follows
    // after the next scan.
    const grade = Math.max(told, gradeOf(item, progress));
    const hidden = item.secret === true && grade === 0;
    return {
      key: hidden ? `hidden-${100 + i}` : item.key,
      grade,
      maxGrade: item.thresholds.length,
      progress: hidden ? 0 : Math.floor(progress * 100) / 100,
      nextThreshold: item.thresholds[grade] ?? null,
      thresholds: item.thresholds,
      isNew: isNew || grade > told,
      ...(hidden ? { hidden } : {}),
      ...(item.unit ? { unit: item.unit } : {}),
    };
  });
}
