import { formatCount } from '@/cards/numberTexts';
import type { Badge } from '@/contract/badges';
import { formatNumberDown } from '@/i18n/formatNumberDown';

/** Hidden, even if the server still sends them. */
const RETIRED_BADGE_KEYS = new Set(['steadyHand', 'streak', 'cleanRead', 'longPause']);

/** Earned by weather, astronomical events and tides. */
const REAL_WORLD_BADGE_KEYS = new Set([
  'sunset',
  'afterRain',
  'fullMoon',
  'rainScan',
  'snow',
  'frost',
  'fog',
  'lowTide',
  'meteors',
  'eclipse',
  'yearCircle',
  'aurora',
  'afterStorm',
]);

/** Placeholder keys of secret real-world badges. */
const REAL_WORLD_HIDDEN_KEYS = new Set([10, 11, 12, 14, 16, 17, 18].map((n) => `hidden-${n}`));

const BADGE_SECTION_ORDER = ['path', 'places', 'realWorld', 'albums', 'stones', 'tasks'] as const;
export type BadgeSectionId = (typeof BADGE_SECTION_ORDER)[number];

const sectionKeys: Record<Exclude<BadgeSectionId, 'realWorld'>, string[]> = {
  path: ['longWalk', 'newGround', 'fieldDays', 'fieldSeason', 'wholeWeek', 'twelveMonths'],
  places: ['greenDays', 'freshWater', 'dryBed', 'viewpoint', 'summit'],
  albums: ['albumsClosed', 'layerRead', 'albumShelf', 'beyondAlbum', 'oneDayAlbum'],
  stones: ['minerals', 'rockShelf', 'oddsAndEnds', 'wellStudied'],
  tasks: ['walkTasks', 'weatherTasks', 'chosenHour', 'reachedGoal', 'foundGoal'],
};
const sectionByKey = new Map(
  Object.entries(sectionKeys).flatMap(([section, keys]) =>
    keys.map((key) => [key, section as BadgeSectionId] as const),
  ),
);

/** The first section has no id. */
type BadgeSection = { id: BadgeSectionId | null; items: Badge[] };

export const isRealWorldBadge = (key: string) =>
  REAL_WORLD_BADGE_KEYS.has(key) || REAL_WORLD_HIDDEN_KEYS.has(key);

/** True if the badge depends on a weather or river model, which has to be credited. */
export const hasModelSource = (key: string) => REAL_WORLD_BADGE_KEYS.has(key) || key === 'dryBed';

export const badgeShown = (key: string) => !RETIRED_BADGE_KEYS.has(key);
export const shownBadges = (badges: readonly Badge[]) =>
  badges.filter(({ key }) => badgeShown(key));
export const isHiddenBadge = ({ hidden }: Badge) => hidden === true;
/** Badges that are neither retired nor secret. */
export const visibleBadges = (badges: readonly Badge[]) =>
  shownBadges(badges).filter((badge) => !isHiddenBadge(badge));

export function badgeSectionOf(key: string): BadgeSectionId | null {
  return isRealWorldBadge(key) ? 'realWorld' : (sectionByKey.get(key) ?? null);
}

/**
 * The sections in display order, without empty ones. Secret badges are added to the last section.
 */
export function badgeSections(badges: readonly Badge[]): BadgeSection[] {
  const secrets: Badge[] = [];
  const sections = [null, ...BADGE_SECTION_ORDER].map((id): BadgeSection => ({ id, items: [] }));
  for (const badge of shownBadges(badges)) {
    if (isHiddenBadge(badge) && !isRealWorldBadge(badge.key)) secrets.push(badge);
    else sections.find(({ id }) => id === badgeSectionOf(badge.key))?.items.push(badge);
  }
  const filled = sections.filter(({ items }) => items.length > 0);
  const last = filled.at(-1);
  if (last) last.items.push(...secrets);
  else if (secrets.length > 0) return [{ id: null, items: secrets }];
  return filled;
}

const romans = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X'];

export function romanGrade(grade: number): string {
  const whole = Math.trunc(grade);
  return romans[whole - 1] ?? String(whole);
}

export function earnedGrades(badges: readonly Badge[] | null | undefined): number | null {
  if (!badges) return null;
  return visibleBadges(badges).reduce((sum, { grade }) => sum + Math.max(0, grade), 0);
}

/** Progress to the next grade, or null at the top grade. */
export function badgeProgressReadout(
  { progress, nextThreshold, unit }: Badge,
  lang: string,
): { current: string; target: string } | null {
  if (nextThreshold === null || nextThreshold === undefined) return null;
  if (unit === 'km') {
    return {
      // `formatNumberDown` does not group thousands.
      current: formatNumberDown(progress, lang, 1).replace(/^\d+/, (whole) =>
        formatCount(Number(whole), lang),
      ),
      target: nextThreshold.toLocaleString(lang, { maximumFractionDigits: 1 }),
    };
  }
  return {
    current: formatCount(Math.trunc(progress), lang),
    target: formatCount(Math.trunc(nextThreshold), lang),
  };
}
