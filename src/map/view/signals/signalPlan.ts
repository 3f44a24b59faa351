import { duration, mapPoint } from '@/tokens/layout';
import type { MapSign } from '../mapSigns';
import { modulo, type SignalEntry } from './signalSign';

const { pulse, appear } = mapPoint.signal;
const { periodMs } = pulse;
const leastGapMs = periodMs / 8;
/** Phases to try in this order, as fractions of a period after the first signal. */
const candidates = [0.5, 0.25, 0.75, 0.125, 0.375, 0.625, 0.875];

export type SignalRow = Pick<SignalEntry, 'signalId' | 'pointId' | 'lng' | 'lat' | 'props'>;

export function signalRows(signs: readonly MapSign[]): SignalRow[] {
  return signs.flatMap(({ point, props }) =>
    props.sig === 1 && point.signal
      ? [{ signalId: point.signal.id, pointId: point.id, lng: point.lng, lat: point.lat, props }]
      : [],
  );
}

export type SignalSync = {
  now: number;
  current: readonly SignalRow[];
  shown: readonly SignalEntry[];
  /** Signals that this phone has shown before. */
  known: ReadonlySet<string>;
  /** All points that the map has loaded. */
  pointIds: ReadonlySet<string>;
  reduceMotion: boolean;
};

export type SignalSyncPlan = {
  shown: SignalEntry[];
  leaving: SignalEntry[];
  appeared: string[];
  soundInMs: number | null;
  changed: boolean;
};

export function pickSignalPhase(taken: readonly number[], base: number): number {
  const [first] = taken;
  if (first === undefined) return modulo(base, periodMs);
  const isFree = (phase: number) =>
    taken.every((other) => {
      const apart = modulo(phase - other, periodMs);
      return Math.min(apart, periodMs - apart) >= leastGapMs;
    });
  const after = (share: number) => modulo(first + periodMs * share, periodMs);
  return candidates.map(after).find(isFree) ?? after(0.5);
}

const bySignalId = (a: SignalRow, b: SignalRow) =>
  a.signalId < b.signalId ? -1 : Number(a.signalId > b.signalId);

/**
 * Compares the shown signals with the current ones. Removed signals leave first, then new ones pop
 * in, and each gets a pulse phase of its own.
 */
export function planSignalSync(sync: SignalSync): SignalSyncPlan {
  const { now, current, shown, known, pointIds, reduceMotion } = sync;
  const currentIds = new Set(current.map(({ signalId }) => signalId));
  const leaving = shown
    .filter(({ signalId }) => !currentIds.has(signalId))
    .filter(({ pointId }) => !reduceMotion && pointIds.has(pointId))
    .map((entry) => ({ ...entry, leaveAt: now }));
  const popInStart = leaving.length > 0 ? now + duration.base : now;
  const pulseStart = popInStart + appear.ms;

  const shownById = new Map(shown.map((entry) => [entry.signalId, entry]));
  const next: SignalEntry[] = [];
  const fresh: SignalRow[] = [];
  for (const row of current) {
    const held = shownById.get(row.signalId);
    if (held) next.push({ ...held, ...row });
    else fresh.push(row);
  }

  const taken = next.map(({ phaseMs }) => phaseMs);
  const appeared: string[] = [];
  for (const row of fresh.sort(bySignalId)) {
    const isUnseen = !known.has(row.signalId);
    const isAnimated = isUnseen && !reduceMotion;
    const phaseMs = pickSignalPhase(taken, isAnimated ? pulseStart : 0);
    taken.push(phaseMs);
    if (isUnseen) appeared.push(row.signalId);
    next.push({
      ...row,
      phaseMs,
      appearAt: isAnimated ? popInStart : null,
      pulseFrom: isAnimated ? pulseStart + modulo(phaseMs - pulseStart, periodMs) : 0,
      leaveAt: null,
    });
  }

  const soundDelay = reduceMotion ? 0 : popInStart - now;
  return {
    shown: next,
    leaving,
    appeared,
    soundInMs: appeared.length > 0 ? soundDelay : null,
    changed:
      leaving.length > 0 ||
      next.length !== shown.length ||
      next.some(({ signalId }, i) => signalId !== shown[i]?.signalId),
  };
}
