import type { LatLng } from '@/contract/calls';
import type { TextKey } from '@/i18n/textKeys';
import {
  liveDistanceM,
  type MarkerPoint,
  pointIsTarget,
  pointRevived,
  type RevivalReason,
  reachOf,
  revivalReasonOf,
} from './reach';

const CTA_SEARCH_AGAIN_M = 150;
export const HERE_POINT_ID = 'here';

/** The next step that the map's main button offers. */
export type MapCtaState =
  | { kind: 'noPermission' }
  | { kind: 'approximate' }
  | { kind: 'locating' }
  | { kind: 'offline' }
  | { kind: 'loadingPoints' }
  | { kind: 'firstScanHere' }
  | { kind: 'revivedInRange'; pointId: string; reason: RevivalReason | null }
  | { kind: 'unreadInRange'; pointId: string }
  | { kind: 'readHere'; targetId: string; distanceM: number }
  | {
      kind: 'toPoint';
      targetId: string;
      distanceM: number;
      revived: boolean;
      reason: RevivalReason | null;
    }
  | { kind: 'noPointsFound' }
  | { kind: 'findPoints' };

export type MapCtaInputs = {
  permission: 'unknown' | 'granted' | 'approximate' | 'denied';
  coords: LatLng | null;
  fixTrusted: boolean;
  mapLoaded: boolean;
  mapNetworkDown: boolean;
  firstScanHere: boolean;
  points: readonly MarkerPoint[];
  relaxedRangeM: number | null;
  terrainSearchedAt: LatLng | null;
  goalPointIds: ReadonlySet<string> | null;
};

type Near = { point: MarkerPoint; distanceM: number };

/** At equal distances the first point wins, so that the button does not alternate between two. */
function nearer(kept: Near | null, candidate: Near): Near {
  return kept && kept.distanceM <= candidate.distanceM ? kept : candidate;
}

type Surroundings = {
  target: Near | null;
  goal: Near | null;
  revivedHere: Near | null;
  unreadHere: Near | null;
  completedHere: boolean;
};

function lookAround(coords: LatLng, inputs: MapCtaInputs): Surroundings {
  const seen: Surroundings = {
    target: null,
    goal: null,
    revivedHere: null,
    unreadHere: null,
    completedHere: false,
  };
  for (const point of inputs.points) {
    const near = { point, distanceM: liveDistanceM(coords, point) };
    const here = near.distanceM <= reachOf(point, inputs.relaxedRangeM);
    if (!pointIsTarget(point)) {
      if (here && point.readState === 'COMPLETED') seen.completedHere = true;
      continue;
    }
    seen.target = nearer(seen.target, near);
    if (inputs.goalPointIds?.has(point.id)) seen.goal = nearer(seen.goal, near);
    if (here && pointRevived(point)) seen.revivedHere = nearer(seen.revivedHere, near);
    else if (here) seen.unreadHere = nearer(seen.unreadHere, near);
  }
  return seen;
}

export function mapCtaState(inputs: MapCtaInputs): MapCtaState {
  const { coords, mapNetworkDown, terrainSearchedAt } = inputs;
  if (inputs.permission === 'denied') return { kind: 'noPermission' };
  if (inputs.permission === 'approximate') return { kind: 'approximate' };
  if (!coords || !inputs.fixTrusted) return { kind: 'locating' };
  if (!inputs.mapLoaded) return { kind: mapNetworkDown ? 'offline' : 'loadingPoints' };
  if (inputs.firstScanHere) return { kind: 'firstScanHere' };

  const { target, goal, revivedHere, unreadHere, completedHere } = lookAround(coords, inputs);
  if ((revivedHere || unreadHere) && mapNetworkDown) return { kind: 'offline' };
  if (revivedHere) {
    const { id, refresh } = revivedHere.point;
    return { kind: 'revivedInRange', pointId: id, reason: revivalReasonOf(refresh) };
  }
  if (unreadHere) return { kind: 'unreadInRange', pointId: unreadHere.point.id };

  const next = goal ?? target;
  if (next) {
    const step = { targetId: next.point.id, distanceM: next.distanceM };
    if (completedHere) return { kind: 'readHere', ...step };
    const reason = revivalReasonOf(next.point.refresh);
    return { kind: 'toPoint', ...step, revived: pointRevived(next.point), reason };
  }
  const searchedHere =
    terrainSearchedAt && liveDistanceM(coords, terrainSearchedAt) < CTA_SEARCH_AGAIN_M;
  return { kind: searchedHere ? 'noPointsFound' : 'findPoints' };
}

const revivalHints: Record<RevivalReason, 'hintRain' | 'hintFrost' | 'hintWalk'> = {
  rain: 'hintRain',
  frost: 'hintFrost',
  walk: 'hintWalk',
};
const hintless = new Set<MapCtaState['kind']>([
  'loadingPoints',
  'unreadInRange',
  'findPoints',
  'toPoint',
]);

type MapCtaCopy = { labelKey: TextKey; hintKey: TextKey | null; a11yHintKey: TextKey };

export function mapCtaCopy(state: MapCtaState): MapCtaCopy {
  const labelKey: TextKey = `map.cta.${state.kind}.label`;
  if (state.kind === 'revivedInRange' || (state.kind === 'toPoint' && state.revived)) {
    const cause = state.reason ? revivalHints[state.reason] : 'hintAlive';
    const hintKey: TextKey = `map.cta.${state.kind}.${cause}`;
    return { labelKey, hintKey, a11yHintKey: hintKey };
  }
  const hint: TextKey = `map.cta.${state.kind}.hint`;
  return { labelKey, hintKey: hintless.has(state.kind) ? null : hint, a11yHintKey: hint };
}

export function mapCtaIcon({ kind }: MapCtaState): 'play' | 'scan' | null {
  if (kind === 'toPoint' || kind === 'readHere') return 'play';
  const scans = kind === 'firstScanHere' || kind === 'revivedInRange' || kind === 'unreadInRange';
  return scans ? 'scan' : null;
}

const waiting = new Set<MapCtaState['kind']>([
  'locating',
  'loadingPoints',
  'noPointsFound',
  'offline',
]);

export function mapCtaActive({ kind }: MapCtaState): boolean {
  return !waiting.has(kind);
}

/** The point that a press of the button scans. */
export function ctaScanPointId(state: MapCtaState): string | null {
  if (state.kind === 'firstScanHere') return HERE_POINT_ID;
  return 'pointId' in state ? state.pointId : null;
}
