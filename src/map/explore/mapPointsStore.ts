import { create } from 'zustand';
import type { MapPoint, MapPointsAnswer, NearestUnread, TerrainPulse } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';
import type { LatLng } from '@/points/geo';
import { onPlayerChange } from '@/session/sessionStore';

type TerrainRadii = { radiusM: number | null; previousRadiusM: number | null };

/** What the server last said of the points around the player. */
type MapPointsState = {
  points: readonly MapPoint[];
  nearestUnread: NearestUnread | null;
  peerPulses: readonly TerrainPulse[];
  mapLoaded: boolean;
  networkDown: boolean;
  /** The server is being asked for points. */
  loading: boolean;
  firstScanHere: boolean;
  /** An answer may be older than the scan that it still offers. */
  hasScanned: boolean;
  terrainSearchedAt: LatLng | null;
  terrainRadii: TerrainRadii | null;
  /** The search of the ground that is under way. */
  terrainSearch: symbol | null;
};

const start: MapPointsState = {
  points: [],
  nearestUnread: null,
  peerPulses: [],
  mapLoaded: false,
  networkDown: false,
  loading: false,
  firstScanHere: false,
  hasScanned: false,
  terrainSearchedAt: null,
  terrainRadii: null,
  terrainSearch: null,
};

export const useMapPoints = create<MapPointsState>(() => start);

type PointsPart = Pick<MapPointsAnswer, 'items' | 'terrainPulses' | 'nearestUnread'>;

/** Takes the points of an answer, and what else it says. */
export function takeMapPoints(answer: PointsPart, rest: Partial<MapPointsState> = {}): void {
  useMapPoints.setState({
    ...rest,
    points: answer.items,
    peerPulses: answer.terrainPulses ?? [],
    nearestUnread: answer.nearestUnread ?? null,
    mapLoaded: true,
    networkDown: false,
  });
  if (answer.items.some(({ preview }) => preview?.lowTide)) {
    useLowTideReminder.getState().noteSeaNearby();
  }
}

/** Whether the ground underfoot may be scanned, as the first one of all. */
export const offersFirstScan = ({ firstScanHere }: Pick<MapPointsAnswer, 'firstScanHere'>) =>
  firstScanHere && !useMapPoints.getState().hasScanned;

export const noteScanned = (): void =>
  useMapPoints.setState({ firstScanHere: false, hasScanned: true });

/** A scan's answer tells more of its point than the held record, which is older. */
export function patchScannedPoint(id: string, { preview, firstFinder }: ScanAnswer): void {
  if (!preview && !firstFinder) return;
  useMapPoints.setState(({ points }) => ({
    points: points.map((point) => {
      if (point.id !== id) return point;
      const patched = { ...point };
      if (preview) patched.preview = preview;
      if (firstFinder) {
        const { state, month, showYear, mapFlag } = firstFinder;
        patched.firstFinder = { state, month, showYear, mapFlag };
      }
      return patched;
    }),
  }));
}

export function resetMapPoints(): void {
  useMapPoints.setState(start);
}

onPlayerChange(resetMapPoints);
