import type { FindMoment } from '../../src/contract/card.ts';
import type { Position } from '../world/position.ts';
import type { Site } from '../world/sites.ts';
import { meteorShowerAt, sunHeight } from '../world/sky.ts';
import { lowTideAt } from '../world/tide.ts';
import { type Turn, weatherNow } from './turn.ts';

/** The most special circumstance of a find, such as low tide or snow. */
export function momentOf(turn: Turn, at: Position, site: Site | null): FindMoment | null {
  const { condition, temperatureC } = weatherNow(turn, at);
  const monthDay = turn.local.day.slice(5);
  if (site?.tidal && lowTideAt(site, turn.now, null).openNow) return 'lowTide';
  if (monthDay === '06-21' || monthDay === '12-21') return 'solstice';
  if (monthDay === '03-20' || monthDay === '09-22') return 'equinox';
  const clearNight = condition === 'CLEAR' && sunHeight(at, turn.now) < -6;
  if (clearNight && meteorShowerAt(at, monthDay)) return 'meteors';
  if (condition === 'SNOW') return 'snow';
  if (condition === 'FOG') return 'fog';
  if (condition === 'RAIN' || condition === 'HEAVY_RAIN') return 'rain';
  return temperatureC !== null && temperatureC <= -1 ? 'frost' : null;
}
