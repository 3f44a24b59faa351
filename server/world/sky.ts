import { type Position, radians } from './position.ts';

const dayMs = 24 * 3600 * 1000;

/** The sun's height above the horizon in degrees, accurate to about one degree. */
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

export const isSinking = (position: Position, at: Date): boolean =>
  sunHeight(position, new Date(at.getTime() + 600_000)) < sunHeight(position, at);

const knownNewMoon = Date.UTC(2000, 0, 6, 18, 14);
const moonDays = 29.530588;

export function isFullMoon(at: Date): boolean {
  const phase = ((at.getTime() - knownNewMoon) / dayMs / moonDays) % 1;
  return Math.abs(phase - 0.5) < 0.035;
}

/** Solstices and equinoxes. */
export const turningDays: Record<string, string> = {
  '03-20': 'march',
  '06-21': 'june',
  '09-22': 'september',
  '12-21': 'december',
};

/** The peak nights of the great meteor showers, with the declination of their radiant. */
const meteorShowers: Record<string, { name: string; declination: number }> = {
  '01-03': { name: 'quadrantids', declination: 49 },
  '04-22': { name: 'lyrids', declination: 34 },
  '05-05': { name: 'etaAquariids', declination: -1 },
  '07-30': { name: 'deltaAquariids', declination: -16 },
  '08-12': { name: 'perseids', declination: 58 },
  '10-21': { name: 'orionids', declination: 16 },
  '12-14': { name: 'geminids', declination: 33 },
};
const lowestMeteorsAt = 20;

/**
 * The meteor shower of a night such as "08-12", or null if its radiant stays too low at this
 * latitude.
 */
export function meteorShowerAt({ lat }: Position, monthDay: string): string | null {
  const shower = meteorShowers[monthDay];
  const isSeen = shower && 90 - Math.abs(lat - shower.declination) >= lowestMeteorsAt;
  return isSeen ? shower.name : null;
}
