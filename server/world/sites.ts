import type { ArealCode } from '../../src/contract/card.ts';
import type { LocalizedText } from '../../src/contract/pouch.ts';
import { type Random, seededRandom, shuffled } from './chance.ts';
import { createBoundedCache } from './createBoundedCache.ts';
import { type Ground, groundAt } from './ground.ts';
import { metresPerDegree, sheetOf, toPlan, toPosition } from './plan.ts';
import { distanceM, type Position } from './position.ts';
import { landmarkNames } from './town/names.ts';
import {
  lastRow,
  type Quarter,
  quarter,
  quarterSizeM,
  quartersAstray,
  type Spot,
} from './town/quarter.ts';

/**
 * A place that can be scanned. It is generated, and the same for every player and after every
 * restart.
 */
export type Site = Position & {
  id: string;
  isArea: boolean;
  radiusM: number;
  name: LocalizedText;
  /** Name of its street or park. */
  near: LocalizedText;
  areal: ArealCode | null;
  /** At the water's edge, where low tide uncovers more rock with fossils. */
  tidal: boolean;
  /** Hidden on the map until a terrain search finds it. */
  buried: boolean;
  ground: Ground | null;
};

const reachM = 40;
const areaReachM = 120;
const groupRingM = 30;
const groupSize = 8;

type Draft = { at: Spot; name: LocalizedText; near: LocalizedText } & Partial<Site>;

/** Minimum distance at which point signs do not overlap on a map of the next few streets. */
const leastGapM = 130;
/**
 * Sites keep this margin to the avenues, so that they are not too close to those of the next
 * quarter.
 */
const insideQuarter = { from: 0.1, to: 0.9 };
const isInside = (place: Spot) =>
  place.every((value) => value >= insideQuarter.from && value <= insideQuarter.to);

function streetSites(home: Quarter, count: number, chance: Random): Draft[] {
  const names = shuffled(landmarkNames, chance);
  const drafts: Draft[] = [];
  for (const { from, to, name } of shuffled(home.streets, chance)) {
    const share = 0.15 + chance() * 0.7;
    const place: Spot = [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
    const at = home.at(...place);
    const isCrowded = drafts.some(
      (other) => Math.hypot(other.at[0] - at[0], other.at[1] - at[1]) < leastGapM,
    );
    if (isCrowded || !isInside(place)) continue;
    drafts.push({ at, name: names[drafts.length]!, near: name, buried: chance() < 0.3 });
    if (drafts.length === count) break;
  }
  return drafts;
}

/** Many sites in one small yard, as around a museum. */
function groupSites(home: Quarter, chance: Random): Draft[] {
  const [x, y] = home.at(0.3 + chance() * 0.4, 0.3 + chance() * 0.4);
  const near = home.streets[0]?.name ?? landmarkNames[0]!;
  return shuffled(landmarkNames, chance)
    .slice(0, groupSize)
    .map((name, i) => {
      const angle = (i / groupSize) * 2 * Math.PI;
      return {
        at: [x + Math.cos(angle) * groupRingM, y + Math.sin(angle) * groupRingM],
        name,
        near,
      };
    });
}

function greenSites(home: Quarter, chance: Random): Draft[] {
  const near = home.green?.name ?? landmarkNames[0]!;
  const names = shuffled(landmarkNames, chance);
  const spot = (u: number, v: number, i: number, more: Partial<Site> = {}): Draft => ({
    at: home.at(u, v),
    name: names[i]!,
    near,
    ...more,
  });
  const area = { isArea: true, radiusM: areaReachM, name: near };
  if (home.kind === 'park') {
    return [
      spot(0.5, 0.78, 0, { ...area, areal: 'PARK' }),
      spot(0.18 + chance() * 0.1, 0.25, 1, { areal: 'PARK' }),
      spot(0.8, 0.2 + chance() * 0.2, 2, { areal: 'PARK' }),
      spot(0.82, 0.75, 3, { areal: 'PARK', buried: true }),
    ];
  }
  const southBank = 0.29;
  const northBank = 0.71;
  return [
    spot(0.25, northBank, 0, { ...area, areal: 'RIVERSIDE' }),
    spot(0.15 + chance() * 0.15, southBank, 1, { areal: 'RIVERSIDE', tidal: true }),
    spot(0.55 + chance() * 0.1, southBank, 2, { areal: 'RIVERSIDE', tidal: true }),
    spot(0.75, northBank, 3, { areal: 'RIVERSIDE', tidal: chance() < 0.5 }),
  ];
}

const siteCounts = { old: 16, homes: 14, slabs: 12, park: 0, river: 5 };

function makeSites(home: Quarter): Site[] {
  const chance = seededRandom('sites', home.key);
  const drafts = streetSites(home, siteCounts[home.kind], chance);
  if (home.green) drafts.push(...greenSites(home, chance));
  if (home.kind === 'old' && chance() < 0.12) drafts.push(...groupSites(home, chance));
  return drafts.map(({ at: [x, y], ...draft }, i) => {
    const position = toPosition({ sheet: home.sheet, x, y });
    const ground = groundAt(position);
    return {
      id: `site.${home.key}.${i}`,
      isArea: false,
      radiusM: reachM,
      areal: null,
      buried: false,
      ground,
      ...draft,
      tidal: Boolean(draft.tidal && ground?.layer),
      ...position,
    };
  });
}

const sitesByQuarter = createBoundedCache<Site[]>(3000);

const sitesOf = (home: Quarter): Site[] => sitesByQuarter(home.key, () => makeSites(home));

type SiteId = { sheet: number; column: number; row: number; index: number };

function readId(id: string): SiteId | null {
  const parts = id.match(/^site\.(-?\d{1,2})\.(-?\d{1,6})\.(-?\d{1,4})\.(\d{1,3})$/);
  if (!parts) return null;
  const [sheet = 0, column = 0, row = 0, index = 0] = parts.slice(1).map(Number);
  return { sheet, column, row, index };
}

export function siteById(id: string): Site | null {
  const found = readId(id);
  return found && (sitesOf(quarter(found.sheet, found.column, found.row))[found.index] ?? null);
}

const partQuarters = 5;

/** All sites in the same part of the town. The order is the same for each of these sites. */
export function sitesOfPart({ id }: Site): Site[] {
  const found = readId(id);
  if (!found) return [];
  const firstOf = (number: number) => Math.floor(number / partQuarters) * partQuarters;
  const [column, row] = [firstOf(found.column), firstOf(found.row)];
  return Array.from({ length: partQuarters ** 2 }, (_, i) =>
    sitesOf(quarter(found.sheet, column + (i % partQuarters), row + Math.floor(i / partQuarters))),
  ).flat();
}

type NearSite = { site: Site; distanceM: number };

/** The quarters at distance `ring` from the middle one. */
function* ringOf(column: number, row: number, ring: number): Generator<[number, number]> {
  for (let c = column - ring; c <= column + ring; c++) {
    const isSide = Math.abs(c - column) === ring;
    for (let r = row - ring; r <= row + ring; r += isSide ? 1 : Math.max(1, 2 * ring)) yield [c, r];
  }
}

/** Sheets continue past the 180th meridian and the poles. */
const isOnEarth = ({ lat, lng }: Position) => Math.abs(lat) <= 90 && Math.abs(lng) <= 180;

/**
 * Near the 180th meridian, also returns the position with its longitude counted from the other
 * side.
 */
function onBothEnds(place: Position, radiusM: number): Position[] {
  if (distanceM(place, { lat: place.lat, lng: 180 }) > radiusM) return [place];
  return [place, { lat: place.lat, lng: place.lng + (place.lng > 0 ? -360 : 360) }];
}

/** The sites around a position, nearest first. */
export function sitesNear(position: Position, radiusM: number, limit: number): NearSite[] {
  const reach = radiusM / metresPerDegree;
  const [first, last] = [sheetOf(position.lat - reach), sheetOf(position.lat + reach)];
  const found = onBothEnds(position, radiusM).flatMap((place) =>
    Array.from({ length: last - first + 1 }, (_, i) =>
      sitesOnSheet(place, first + i, radiusM, limit),
    ).flat(),
  );
  return found.sort((a, b) => a.distanceM - b.distanceM).slice(0, limit);
}

function sitesOnSheet(position: Position, sheet: number, radiusM: number, limit: number) {
  const found: NearSite[] = [];
  const { x, y } = toPlan(position, sheet);
  const [column, row] = [Math.floor(x / quarterSizeM), Math.floor(y / quarterSizeM)];
  // Searches in rings around the player, until farther rings cannot contain a nearer site.
  for (let ring = 0; ; ring++) {
    for (const [c, r] of ringOf(column, row, ring)) {
      if (r < 0 || r > lastRow) continue;
      for (const site of sitesOf(quarter(sheet, c, r))) {
        const distance = distanceM(position, site);
        if (distance <= radiusM && isOnEarth(site)) found.push({ site, distanceM: distance });
      }
    }
    const sureWithinM = (ring - quartersAstray) * quarterSizeM;
    const isEnough = found.filter((near) => near.distanceM <= sureWithinM).length >= limit;
    if (sureWithinM >= radiusM || isEnough) return found;
  }
}
