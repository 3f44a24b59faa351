import type { CompassPoint, PaleoDrift } from '../../src/contract/mapPoints.ts';
import { pick, seededRandom } from './chance.ts';
import type { Ground } from './ground.ts';

const driftPerMaM = 25_000;
/** Half of the Earth's circumference. */
const farthestM = 20_000_000;
const knownDriftMa = 25;
const reconstructedMa = 250;

/** Simplified plate tectonics: a few centimetres a year, mostly from the south. */
export function driftOf({ ageToMa: age, unitId }: Ground): PaleoDrift | null {
  if (age < 1) return null;
  const directions: readonly CompassPoint[] = ['S', 'SW', 'SE'];
  return {
    distanceM: Math.min(farthestM, Math.round(age * driftPerMaM)),
    direction: pick(directions, seededRandom('drift', unitId)),
    deepTime: age > knownDriftMa,
    extrapolated: age > reconstructedMa,
  };
}
