import type { LatLng } from '@/contract/calls';
import { createPhoneStore } from '@/foundation/phoneStore';
import { isValidPosition } from '@/points/geo';

/** The map flies to this position whenever the token changes. */
export type FocusCamera = LatLng & { token: string; zoom?: number };
export type RevivalFlash = LatLng & { token: number };
export type FlagAppear = { pointId: string; token: number };

/** One-time requests to the map. It carries out each new token once. */
type MapRequests = {
  focusCamera: FocusCamera | null;
  /** Counts the terrain searches; each one starts a wave over the map. */
  terrainScanWaveToken: number;
  /** A point near the player that has just revived. */
  revivalFlash: RevivalFlash | null;
  /** The point that this player has just read as the first of all. */
  flagAppear: FlagAppear | null;
};

const none: MapRequests = {
  focusCamera: null,
  terrainScanWaveToken: 0,
  revivalFlash: null,
  flagAppear: null,
};

export const useMapRequests = createPhoneStore<MapRequests>(() => none);

/** Clears the requests, or the next map to be mounted would carry them out again. */
export const forgetMapRequests = (): void => useMapRequests.setState(none);

let flights = 0;

/** Each call without a token starts a new flight. */
export function flyTo({ lat, lng }: LatLng, token?: string): void {
  if (!isValidPosition({ lat, lng })) return;
  if (token === undefined) flights += 1;
  useMapRequests.setState({ focusCamera: { lat, lng, token: token ?? `cta#${flights}` } });
}

export const sendTerrainWave = (): void =>
  useMapRequests.setState((asked) => ({ terrainScanWaveToken: asked.terrainScanWaveToken + 1 }));

export const flashRevival = ({ lat, lng }: LatLng): void =>
  useMapRequests.setState(({ revivalFlash }) => ({
    revivalFlash: { lat, lng, token: (revivalFlash?.token ?? 0) + 1 },
  }));

export const showFirstFlag = (pointId: string): void =>
  useMapRequests.setState(({ flagAppear }) => ({
    flagAppear: { pointId, token: (flagAppear?.token ?? 0) + 1 },
  }));
