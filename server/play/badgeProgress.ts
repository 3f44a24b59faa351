import type { BadgeUp } from '../../src/contract/badges.ts';
import type { Look } from '../../src/contract/looks.ts';
import { badgeGrades } from '../world/badges.ts';
import { nightOf } from '../world/days.ts';
import { lookOfCondition } from '../world/looks.ts';
import { distanceM, type Position } from '../world/position.ts';
import type { Site } from '../world/sites.ts';
import { isFullMoon, isSinking, meteorShowerAt, sunHeight, turningDays } from '../world/sky.ts';
import { lowTideAt } from '../world/tide.ts';
import { weatherBefore } from '../world/weather.ts';
import { badgeStatsOf } from './counts.ts';
import { addToSet, count, type RequestContext, raise, weatherNow } from './requestContext.ts';
import { giveLook } from './wardrobe.ts';

const weekMs = 7 * 24 * 3600 * 1000;
const areaDegrees = 0.03;

function noteSky(context: RequestContext, at: Position): void {
  const { save, now, local } = context;
  const sun = sunHeight(at, now);
  const sinking = isSinking(at, now);
  const night = nightOf(local);
  if (sun > -4 && sun < 4) {
    if (sinking) addToSet(save, 'sunsetDays', local.day);
    else if (local.weekday === 0 || local.weekday === 6) save.tallies.weekendDawn = 1;
  }
  if (sun < -1 && local.hour >= 15) addToSet(save, 'duskDays', local.day);
  if (local.hour >= 4 && local.hour < 8) addToSet(save, 'earlyDays', local.day);
  const turning = turningDays[local.day.slice(5)];
  if (turning) addToSet(save, 'turningDays', turning);
  const clearNight = sun < -6 && weatherNow(context, at).condition === 'CLEAR';
  if (clearNight && isFullMoon(now)) addToSet(save, 'fullMoonNights', night);
  const shower = meteorShowerAt(at, night.slice(5));
  if (clearNight && shower) addToSet(save, 'meteorShowers', shower);
}

const wet = new Set(['DRIZZLE', 'RAIN', 'HEAVY_RAIN', 'THUNDERSTORM']);

function noteWeather(context: RequestContext, at: Position): void {
  const { save, now } = context;
  const { condition, temperatureC } = weatherNow(context, at);
  const before = weatherBefore(at, now);
  if (wet.has(condition)) count(save, 'rain');
  else if (wet.has(before.condition)) count(save, 'afterRain');
  if (condition === 'SNOW') count(save, 'snow');
  if (condition === 'FOG') count(save, 'fog');
  if (temperatureC !== null && temperatureC <= -1) count(save, 'frost');
  if (before.condition === 'THUNDERSTORM' && condition !== 'THUNDERSTORM') {
    save.tallies.afterStorm = 1;
  }
}

/** Called once per site and day. */
function noteSite(context: RequestContext, site: Site, lastScanAt: string | null): void {
  const { save, now, local } = context;
  addToSet(save, 'sites', site.id);
  addToSet(
    save,
    'areas',
    `${Math.floor(site.lat / areaDegrees)}:${Math.floor(site.lng / areaDegrees)}`,
  );
  if (lastScanAt && now.getTime() - Date.parse(lastScanAt) >= weekMs) count(save, 'returns');
  if (site.areal === 'PARK') addToSet(save, 'greenDays', local.day);
  if (site.areal === 'RIVERSIDE') addToSet(save, 'riverSites', site.id);
  if (site.tidal) {
    addToSet(save, 'shoreSites', site.id);
    if (lowTideAt(site, now, null).openNow) count(save, 'lowTide');
  }
}

export function noteScan(
  context: RequestContext,
  at: Position,
  site: Site | null,
  firstToday: boolean,
  lastScanAt: string | null,
): void {
  const { save, local } = context;
  count(save, 'scans');
  const year = local.day.slice(0, 4);
  if (save.met.years && !save.met.years.includes(year)) save.tallies.newYear = 1;
  addToSet(save, 'years', year);
  addToSet(save, 'days', local.day);
  addToSet(save, 'weekdays', String(local.weekday));
  addToSet(save, 'months', String(local.month));
  noteSky(context, at);
  if (!firstToday || !site) return;
  noteWeather(context, at);
  noteSite(context, site, lastScanAt);
}

export function noteLayer({ save }: RequestContext, interval: string, ageMa: number): void {
  addToSet(save, 'intervals', interval);
  raise(save, 'oldestMa', ageMa);
}

/**
 * Maximum number of new grades that are celebrated after a scan; the others only appear in the
 * journal. On the first day almost every scan reaches some.
 */
const loudBadges = { firstDay: 1, later: 2 };
const quietBadges = new Set(['firstScan', 'firstWalk']);

/** Grades reached since the last call, and the looks that come with their badges. */
export function takeBadgeUps(context: RequestContext): {
  badgeUp: BadgeUp[];
  looks: (Look | null)[];
} {
  const { save, lang } = context;
  const badgeUp: BadgeUp[] = [];
  const looks: (Look | null)[] = [];
  const isFirstDay = (save.met.days ?? []).length <= 1;
  const mostLoud = isFirstDay ? loudBadges.firstDay : loudBadges.later;
  for (const [key, grade] of Object.entries(badgeGrades(badgeStatsOf(save)))) {
    if (grade <= (save.badges[key]?.grade ?? 0)) continue;
    save.badges[key] = { grade, isNew: true };
    const isQuiet =
      quietBadges.has(key) || badgeUp.filter(({ quiet }) => !quiet).length >= mostLoud;
    badgeUp.push({ key, grade, ...(isQuiet ? { quiet: true } : {}) });
    looks.push(giveLook(save, lookOfCondition('badge', key), lang));
  }
  return { badgeUp, looks };
}

/** Gives the looks of badges that were only reached by merging two accounts. */
export function giveBadgeLooks({ save, lang }: Pick<RequestContext, 'save' | 'lang'>): void {
  for (const [key, grade] of Object.entries(badgeGrades(badgeStatsOf(save)))) {
    if (grade > 0) giveLook(save, lookOfCondition('badge', key), lang);
  }
}

/** Fastest believable speed between two scans: that of an aeroplane. */
const fastestMps = 270;
const freeMoveM = 2000;

/**
 * Null if the player can have travelled this far, otherwise the earliest possible time of arrival.
 */
export function arrivalOf(
  last: (Position & { at: string }) | null,
  to: Position,
  now: Date,
): Date | null {
  if (!last) return null;
  const distance = distanceM(last, to);
  const arrival = Date.parse(last.at) + ((distance - freeMoveM) / fastestMps) * 1000;
  return distance <= freeMoveM || arrival <= now.getTime() ? null : new Date(arrival);
}
