import { distanceM, type Position } from './position.ts';

/** A position that the phone reported, with its time. */
export type Report = Position & { at: string };

/** Distance tracking of one player. Counts only positions that a later report has confirmed. */
export type Way = {
  /** The last confirmed position. */
  sure: Report;
  /** The distance up to this position has been counted. */
  counted: Report;
  /** The last step was faster than walking. A single one may be a GPS error. */
  leapt: boolean;
  /** Time of the last of several such steps: the player was in a vehicle. */
  rodeAt: string | null;
};

/** GPS of a phone at rest drifts by less than this. */
const leastM = 40;
/** Network delay can bring two reports closer together than they were sent. */
const reportSlackS = 2;
/** Seconds for which a player may run. After that, the speed limit falls to `steadyMps`. */
const runS = 60;
const steadyMps = 3;
const longestStepS = 15 * 60;
/**
 * Seconds after a ride before steps count again. A bus stops for less time than this, and starts at
 * walking speed.
 */
const getsOffS = 60;

const secondsFrom = (a: string, b: string) => (Date.parse(b) - Date.parse(a)) / 1000;

function isTooFast(from: Report, to: Report, fastestMps: number): boolean {
  const seconds = secondsFrom(from.at, to.at);
  const ranM = fastestMps * (Math.min(seconds, runS) + reportSlackS);
  return distanceM(from, to) > ranM + steadyMps * Math.max(0, seconds - runS);
}

/**
 * Adds `here` to the walk if the following position, `next`, confirms it. The GPS of a phone at
 * rest sometimes jumps a street away and back. Returns the newly walked metres.
 */
export function extendWalk(
  way: Way | null,
  here: Report,
  next: Report,
  fastestMps: number,
): { way: Way; walkedM: number } {
  const fromHere = { sure: here, counted: here, leapt: false, rodeAt: way?.rodeAt ?? null };
  if (!way) return { way: fromHere, walkedM: 0 };
  const { sure, counted, rodeAt } = way;
  const isAside = distanceM(sure, here) + distanceM(here, next) > 2 * distanceM(sure, next);
  if (isAside) return { way, walkedM: 0 };
  if (secondsFrom(sure.at, here.at) > longestStepS) return { way: fromHere, walkedM: 0 };

  const leapt = isTooFast(sure, here, fastestMps);
  if (leapt && (way.leapt || isTooFast(counted, here, fastestMps)))
    return { way: { ...fromHere, leapt, rodeAt: here.at }, walkedM: 0 };
  const walkedM = distanceM(counted, here);
  if (leapt || walkedM < leastM) return { way: { ...way, sure: here, leapt }, walkedM: 0 };
  const isOnFoot = rodeAt === null || secondsFrom(rodeAt, here.at) > getsOffS;
  return { way: fromHere, walkedM: isOnFoot ? walkedM : 0 };
}
