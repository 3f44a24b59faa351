import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { LatLng } from '@/contract/calls';
import type { MapPoint, MapPointsAnswer, NearestUnread, TerrainPulse } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';

type TerrainRadii = { radiusM: number | null; previousRadiusM: number | null };

type MapPointsState = {
  points: readonly MapPoint[];
  nearestUnread: NearestUnread | null;
  peerPulses: readonly TerrainPulse[];
  mapLoaded: boolean;
  networkDown: boolean;
  loading: boolean;
  firstScanHere: boolean;
  /**
   * Set once the player has scanned. A points response from before that scan may still offer the
   * first scan, and must be ignored.
   */
  hasScanned: boolean;
  terrainSearchedAt: LatLng | null;
  terrainRadii: TerrainRadii | null;
  /** Identifies the pending terrain search. */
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

export const useMapPoints = createPlayerStore(start);

type PointsPart = Pick<MapPointsAnswer, 'items' | 'terrainPulses' | 'nearestUnread'>;

/** Replaces the points with those of a response, and stores `rest` with them. */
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

/** True if the player may make their very first scan on the ground underfoot. */
export const offersFirstScan = ({ firstScanHere }: Pick<MapPointsAnswer, 'firstScanHere'>) =>
  firstScanHere && !useMapPoints.getState().hasScanned;

export const noteScanned = (): void =>
  useMapPoints.setState({ firstScanHere: false, hasScanned: true });

/** Adds what a scan's response says about its point, which is newer than the loaded points. */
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
