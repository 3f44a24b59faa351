import { distanceM, type Position } from './position.ts';

/** Where a phone has said that it is. */
export type Report = Position & { at: string };

/** How far a player has come, as far as that is certain. */
export type Way = {
  /** The last place that a later report has borne out. */
  sure: Report;
  /** The way up to here is counted. */
  counted: Report;
  /** The last step was faster than anybody walks: one may be the phone's mistake. */
  leapt: boolean;
  /** When several were. */
  rodeAt: string | null;
};

/** The position of a phone that lies still drifts by less. */
const leastM = 40;
/** Two reports may reach the server closer together than the steps between them were. */
const reportSlackS = 2;
/** Nobody keeps up a run for long: whoever was not heard of for minutes has gone at this pace. */
const runS = 60;
const steadyMps = 3;
const longestStepS = 15 * 60;
/** At a stop a bus stands for less, and leaves at a walk. */
const getsOffS = 60;

const secondsFrom = (a: string, b: string) => (Date.parse(b) - Date.parse(a)) / 1000;

function isTooFast(from: Report, to: Report, fastestMps: number): boolean {
  const seconds = secondsFrom(from.at, to.at);
  const ranM = fastestMps * (Math.min(seconds, runS) + reportSlackS);
  return distanceM(from, to) > ranM + steadyMps * Math.max(0, seconds - runS);
}

/**
 * Takes the way on to `here`, of which only `next` tells whether the phone was there: the position of one that lies
 * still leaps to the next street now and then, and back. Hands back the metres walked that are new.
 */
export function goOn(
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
