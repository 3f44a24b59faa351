import { type Position, radians } from '../../world/position.ts';
import { siteById } from '../../world/sites.ts';
import type { Person } from './person.ts';

type Finding = { what: string; whose: string; found: string };

/** `within` is the precision in metres. `from` is the place from which this one was calculated. */
type Place = Position & { as: string; within: number; from?: Place };
/** A distance and a direction. */
type Way = { meters: number; bearing: number };

const nearM = 500;
/** A player who has been this close may know the exact place. */
const hereM = 50;
/** Responses may name points within this distance, such as the next one to scan. */
const aroundM = 2000;
const earthM = 6_371_000;

const momentText = /\d{4}-\d\d-\d\dT[\d:.]+(Z|[+-]\d\d:\d\d)?/g;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

const asText = ({ lat, lng }: Position) => `${lat}, ${lng}`;

/** Two decimals are only as exact as a district, which reveals nobody's home. */
const isExact = (degrees: unknown): degrees is number =>
  typeof degrees === 'number' &&
  Math.abs(degrees) <= 180 &&
  Math.abs(degrees * 100 - Math.round(degrees * 100)) > 1e-6;

/** Any two exact numbers of an object or text can be a position, whatever their names. */
function placesAmong(values: unknown[]): Place[] {
  const numbers = values
    .flatMap((value) =>
      typeof value === 'string'
        ? (value.replace(momentText, '').match(/-?\d{1,3}\.\d{3,}/g) ?? []).map(Number)
        : value,
    )
    .filter(isExact);
  return numbers.flatMap((lat, i) =>
    numbers.flatMap((lng, j) =>
      i === j || Math.abs(lat) > 90 ? [] : { lat, lng, as: asText({ lat, lng }), within: 0 },
    ),
  );
}

function waysIn(record: Record<string, unknown>): Way[] {
  const numberNamed = (pattern: RegExp) =>
    Object.entries(record).find(([name, value]) => pattern.test(name) && typeof value === 'number');
  const bearing = numberNamed(/bearing/i);
  const distance = numberNamed(/meters$|M$|km$/i);
  if (!bearing || !distance) return [];
  const unit = /km$/i.test(distance[0]) ? 1000 : 1;
  return [{ meters: Number(distance[1]) * unit, bearing: Number(bearing[1]) }];
}

/** The position from which `from` is at this distance and in this direction. */
function backFrom(from: Place, { meters, bearing }: Way): Place {
  const { lat, lng, as } = from;
  const north = (meters * Math.cos(radians(bearing))) / earthM;
  const east = (meters * Math.sin(radians(bearing))) / earthM / Math.cos(radians(lat) - north / 2);
  const degrees = 180 / Math.PI;
  return {
    lat: lat - north * degrees,
    lng: lng - east * degrees,
    as: `${meters} m, ${bearing}° to ${as}`,
    // Directions are rounded to whole degrees.
    within: meters * radians(1),
    from,
  };
}

/** Finds all positions in a value, including those that follow from a distance and a direction. */
function placesIn(value: unknown, found: Place[]): { places: Place[]; ways: Way[] } {
  if (!isRecord(value)) return { places: [], ways: [] };
  const values = Object.values(value);
  const isPoint = typeof value.id === 'string' && siteById(value.id) !== null;
  // Positions of points are public. `searchFor` checks their ids instead.
  const own = { places: isPoint ? [] : placesAmong(values), ways: waysIn(value) };
  const parts = values.map((part) => placesIn(part, found));
  const beside = Array.isArray(value)
    ? []
    : [
        own,
        { places: parts.flatMap((part) => part.places), ways: parts.flatMap((part) => part.ways) },
      ];
  found.push(...own.places);
  for (const { places, ways } of beside) {
    found.push(...ways.flatMap((way) => places.map((place) => backFrom(place, way))));
  }
  return own;
}

const momentsIn = (text: string): [told: string, ms: number][] => [
  ...(text.match(momentText) ?? []).map((told): [string, number] => [told, Date.parse(told)]),
  ...(text.match(/\b1\d{12}\b/g) ?? []).map((told): [string, number] => [told, Number(told)]),
];

const pointsIn = (text: string) => text.match(/site(\.-?\d+){4}/g) ?? [];

type Told = {
  text: string;
  /** True for calls that show everybody the same world around the requested position. */
  isMap: boolean;
};

/** Finds private data of `others` in a response to `own`. */
export function searchFor(others: Person[], { text, isMap }: Told, own: Person): Finding[] {
  const places: Place[] = [];
  placesIn(text.startsWith('{') ? JSON.parse(text) : [text], places);
  const moments = momentsIn(text).filter(([, ms]) => !own.wasBusyAt(ms));
  const points = isMap
    ? []
    : pointsIn(text).filter((id) => !own.hasBeenNear(siteById(id)!, aroundM));
  const isOwn = (place: Place) => own.hasBeenNear(place, Math.max(hereM, place.within));
  for (const { from } of places.filter(isOwn)) if (from) own.knownPlaces.add(from.as);
  const foreign = places.filter((place) => !isOwn(place) && !own.knownPlaces.has(place.as));
  return others.flatMap(({ realName: whose, ...other }) => {
    const found = (what: string, all: string[]) =>
      [...new Set(all)].map((one): Finding => ({ what, whose, found: one }));
    return [
      ...found(
        "another player's position",
        foreign.filter((place) => other.hasBeenNear(place, nearM)).map(({ as }) => as),
      ),
      ...found(
        "the time of another player's request",
        moments.filter(([, ms]) => other.wasBusyAt(ms)).map(([told]) => told),
      ),
      ...found(
        'a point that another player has scanned',
        points.filter((id) => other.points.has(id)),
      ),
      ...found(
        "another player's identity",
        [...other.secrets].filter((secret) => text.includes(secret)),
      ),
    ];
  });
}
