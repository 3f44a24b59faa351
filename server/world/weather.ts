import type { WeatherCondition, WeatherNow } from '../../src/contract/weather.ts';
import { pickWeighted, seededRandom } from './chance.ts';
import { createBoundedCache } from './createBoundedCache.ts';
import type { Position } from './position.ts';

/** The weather changes every few hours, and is the same for a whole region. */
const spellMs = 3 * 3600 * 1000;
const regionDegrees = 0.5;
const dayMs = 24 * 3600 * 1000;

type Weather = WeatherNow & { temperatureC: number; rainMm: number };

const skies: readonly (readonly [WeatherCondition, number])[] = [
  ['CLEAR', 34],
  ['CLOUDY', 32],
  ['FOG', 5],
  ['DRIZZLE', 9],
  ['RAIN', 12],
  ['HEAVY_RAIN', 4],
  ['THUNDERSTORM', 4],
];

const rainMm: Partial<Record<WeatherCondition, number>> = {
  DRIZZLE: 1,
  RAIN: 5,
  HEAVY_RAIN: 14,
  THUNDERSTORM: 11,
};

/** Depends on latitude, season and hour, plus a random part. */
function temperature({ lat, lng }: Position, at: Date, swing: number): number {
  const yearShare = (at.getTime() / dayMs / 365.25) % 1;
  const summer = -Math.cos(2 * Math.PI * (yearShare - 0.05)) * Math.sign(lat || 1);
  const localHour = (at.getUTCHours() + lng / 15 + 24) % 24;
  const daytime = -Math.cos((2 * Math.PI * (localHour - 3)) / 24);
  const latitude = Math.abs(lat);
  return 28 - latitude * 0.45 + summer * latitude * 0.24 + daytime * 4 + (swing - 0.5) * 8;
}

export function weatherAt(position: Position, at: Date): Weather {
  const chance = seededRandom(
    'weather',
    Math.floor(position.lat / regionDegrees),
    Math.floor(position.lng / regionDegrees),
    Math.floor(at.getTime() / spellMs),
  );
  const sky = pickWeighted(skies, chance);
  const temperatureC = Math.round(temperature(position, at, chance()));
  const wet = rainMm[sky] ?? 0;
  const freezes = temperatureC <= 0 && wet > 0;
  return { condition: freezes ? 'SNOW' : sky, temperatureC, rainMm: freezes ? 0 : wet };
}

/** The reason why a site that was read can be scanned again. */
export type RevivalCause = {
  code: 'WASHOUT' | 'FROST_HEAVE' | 'COVERAGE';
  value: number;
  at: string;
};

const washoutMm = 10;
const frostC = -1;
const restMs = 2 * dayMs;

/** `next` is the first weather period that has not been checked. `event` ends the search. */
type Search = { next: number; event: RevivalCause | null };
const searches = createBoundedCache<Search>(5000);

/** Heavy rain or hard frost in the weather period that begins at this time. */
function eventAt(position: Position, at: number): RevivalCause | null {
  const moment = new Date(at);
  const weather = weatherAt(position, moment);
  if (weather.rainMm >= washoutMm) {
    return { code: 'WASHOUT', value: weather.rainMm, at: moment.toISOString() };
  }
  // Only the change to frost lifts stones. Ground that is already frozen stays as it is.
  return weather.temperatureC <= frostC && weatherBefore(position, moment).temperatureC > frostC
    ? { code: 'FROST_HEAVE', value: weather.temperatureC, at: moment.toISOString() }
    : null;
}

/**
 * The first heavy rain or hard frost after the ground has rested. Its effect never expires: a
 * northern winter can pass without another one.
 */
export function weatherEventSince(position: Position, since: Date, now: Date): RevivalCause | null {
  const start = since.getTime() + restMs;
  const search = searches(`${position.lat}|${position.lng}|${start}`, () => ({
    next: (Math.floor(start / spellMs) + 1) * spellMs,
    event: null,
  }));
  // Cached, because every request for points gets here, and a winter has a thousand weather
  // periods.
  for (; !search.event && search.next <= now.getTime(); search.next += spellMs) {
    search.event = eventAt(position, search.next);
  }
  return search.event && Date.parse(search.event.at) <= now.getTime() ? search.event : null;
}

export const weatherBefore = (position: Position, at: Date): Weather =>
  weatherAt(position, new Date(at.getTime() - spellMs));
