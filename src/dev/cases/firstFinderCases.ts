import { complete } from '@/contract/complete';
import {
  type FirstFinder,
  firstFinder,
  type MapPoint,
  type PointRefresh,
  type PointTraces,
  type ReadState,
  type SiteReading,
  type StrongSignal,
} from '@/contract/mapPoints';
import { testRefresh } from '@/points/testPoint';
import { casePoint, caseReading, type Origin, placeFrom, ringFrom } from './casePoints';
import { memberOf, namesOf } from './memberOf';
import { devStrongSignalPoints } from './signalCases';

export const DEV_FIRST_FINDER_MAP_CASES = ['mapFlags', 'mapFlagsCluster', 'mapFlagAppear'] as const;
export const isDevFirstFinderMapCase = memberOf(DEV_FIRST_FINDER_MAP_CASES);

export const DEV_FIRST_FINDER_POINT_ID = 'dev-sig-point-a';
export const DEV_FIRST_FINDER_APPEAR_POINT_ID = 'dev-sig-ff-appear';
export const DEV_FIRST_FINDER_MAP_CAMERA: Record<string, { zoom: number | null }> = {
  mapFlags: { zoom: null },
  mapFlagsCluster: { zoom: 12 },
};

/** Number of points that the player was the first to open. Null hides the line in the profile. */
export const DEV_FIRST_FINDER_PROFILE: Record<string, number | null> = {
  profileFirsts: 7,
  profileFirstsZero: 0,
  profileFirstsBig: 1234,
  profileFirstsOff: null,
};

const finderOf = (rest: Partial<FirstFinder> = {}): FirstFinder =>
  complete(firstFinder, { state: 'none', ...rest });
const tracesOf = (count: number, stepped = false): PointTraces => ({
  count,
  stepped,
  recency: count > 0 ? 'recent' : 'none',
});
const mine = () => finderOf({ state: 'me', mapFlag: true });

const sheets = {
  sheetUntouched: () => [finderOf(), tracesOf(0)],
  sheetMine: () => [mine(), tracesOf(1)],
  sheetMineOthers: () => [mine(), tracesOf(4)],
  sheetOtherMonth: () => [finderOf({ state: 'other', month: '2026-11' }), tracesOf(3)],
  sheetOtherYear: () => [
    finderOf({ state: 'other', month: '2025-11', showYear: true }),
    tracesOf(10, true),
  ],
  sheetNoTail: () => [finderOf({ state: 'unknown' }), tracesOf(3)],
  sheetMineSignal: () => [mine(), tracesOf(1)],
} satisfies Record<string, () => [FirstFinder, PointTraces]>;
type DevFirstFinderSheetCase = keyof typeof sheets;
export const DEV_FIRST_FINDER_SHEET_CASES = namesOf(sheets);
export const isDevFirstFinderSheetCase = memberOf(DEV_FIRST_FINDER_SHEET_CASES);

const signalPoints = (caseId: string, origin: Origin) =>
  devStrongSignalPoints(caseId, origin, { step: 0, stamp: 0 }) ?? [];

/** Points on the map. The sheet of one of them names its first finder. */
export function devFirstFinderPoints(
  sheetCase: DevFirstFinderSheetCase,
  origin: Origin,
): MapPoint[] {
  const [firstFinder, traces] = sheets[sheetCase]();
  return signalPoints('newCell', origin).map((point) =>
    point.id === DEV_FIRST_FINDER_POINT_ID
      ? {
          ...point,
          firstFinder,
          traces,
          signal: sheetCase === 'sheetMineSignal' ? point.signal : null,
        }
      : point,
  );
}

type FlagPoint = {
  state?: ReadState;
  signal?: StrongSignal | null;
  firstFinder?: FirstFinder;
  revivalReason?: PointRefresh['revivalReason'];
  reading?: Partial<SiteReading>;
};

const revived = (revivalReason: PointRefresh['revivalReason']) =>
  testRefresh({
    available: true,
    nextThresholdPasses: 0,
    passesToNext: 0,
    metersToNext: 0,
    refreshCount: 1,
    revivalReason,
  });

/** A point with a flag for its first finder. */
function flagPoint(id: string, place: Origin, given: FlagPoint = {}): MapPoint {
  const { state = 'OPEN', signal = null, firstFinder = mine(), revivalReason, reading } = given;
  const isNew = state === 'NOT_STARTED';
  return {
    ...casePoint(id, place, { state, signal }),
    traces: tracesOf(isNew ? 0 : 2),
    firstFinder,
    refresh: revivalReason ? revived(revivalReason) : null,
    reading: {
      ...caseReading(state),
      lastScanAt: isNew ? null : new Date().toISOString(),
      scannedToday: false,
      ...reading,
    },
  };
}

export function devFirstFinderMapPoints(mapCase: string, origin: Origin, step = 0): MapPoint[] {
  const at = (north: number, east: number) => placeFrom(origin, north, east);
  const untouched = (place: Origin) =>
    flagPoint('dev-sig-ff-untouched', place, { state: 'NOT_STARTED', firstFinder: finderOf() });
  if (mapCase === 'mapFlagAppear') {
    const firstFinder = step === 1 ? mine() : finderOf();
    return [
      flagPoint(DEV_FIRST_FINDER_APPEAR_POINT_ID, at(60, 40), { firstFinder }),
      untouched(at(-120, -90)),
    ];
  }

  const signalOf = (caseId: string) =>
    signalPoints(caseId, origin).find(({ signal }) => signal)?.signal ?? null;
  const flags = [
    flagPoint('dev-sig-ff-target', at(45, 30)),
    flagPoint('dev-sig-ff-mine', at(-120, -90)),
    flagPoint('dev-sig-ff-done', at(-140, 80), { state: 'COMPLETED' }),
    flagPoint('dev-sig-ff-today', at(70, -150), { reading: { scannedToday: true } }),
    flagPoint('dev-sig-ff-marks', at(-20, 150), {
      revivalReason: 'rain',
      reading: { tidal: true },
    }),
    flagPoint('dev-sig-ff-signal', at(180, 60), { signal: signalOf('newCell') }),
    flagPoint('dev-sig-ff-gift', at(170, -90), { signal: signalOf('gift') }),
    flagPoint('dev-sig-ff-other', at(-230, 20), {
      firstFinder: finderOf({ state: 'other', month: '2026-10' }),
    }),
    untouched(at(-60, -220)),
  ];
  if (mapCase === 'mapFlags') return flags;
  return [
    ...flags,
    ...ringFrom(origin, 420).map((place, index) =>
      flagPoint(`dev-sig-ff-cluster-${index}`, place, {
        state: index % 3 === 2 ? 'COMPLETED' : 'OPEN',
      }),
    ),
  ];
}
