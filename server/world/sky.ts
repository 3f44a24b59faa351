import { type Position, radians } from './position.ts';

const dayMs = 24 * 3600 * 1000;

/** The sun's height above the horizon in degrees, good to about a degree. */
export function sunHeight({ lat, lng }: Position, at: Date): number {
  const days = at.getTime() / dayMs - 10957.5;
  const anomaly = radians(357.5 + 0.9856 * days);
  const longitude = radians(280.5 + 0.9856 * days + 1.9 * Math.sin(anomaly));
  const tilt = radians(23.44);
  const declination = Math.asin(Math.sin(tilt) * Math.sin(longitude));
  const ascension = Math.atan2(Math.cos(tilt) * Math.sin(longitude), Math.cos(longitude));
  const hourAngle = radians(280.46 + 360.9856 * days + lng) - ascension;
  const height =
    Math.sin(radians(lat)) * Math.sin(declination) +
    Math.cos(radians(lat)) * Math.cos(declination) * Math.cos(hourAngle);
  return (Math.asin(height) * 180) / Math.PI;
}

/** Whether the sun is on its way down. */
export const isSinking = (position: Position, at: Date): boolean =>
  sunHeight(position, new Date(at.getTime() + 600_000)) < sunHeight(position, at);

const knownNewMoon = Date.UTC(2000, 0, 6, 18, 14);
const moonDays = 29.530588;

export function isFullMoon(at: Date): boolean {
  const phase = ((at.getTime() - knownNewMoon) / dayMs / moonDays) % 1;
  return Math.abs(phase - 0.5) < 0.035;
}

/** The longest and the shortest day, and the two on which day equals night. */
export const turningDays: Record<string, string> = {
  '03-20': 'march',
  '06-21': 'june',
  '09-22': 'september',
  '12-21': 'december',
};

/** The nights on which the great meteor showers are at their height. */
export const meteorNights: Record<string, string> = {
  '01-03': 'quadrantids',
  '04-22': 'lyrids',
  '08-12': 'perseids',
  '10-21': 'orionids',
  '12-14': 'geminids',
};
