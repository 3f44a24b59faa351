import { createPhoneStore } from '@/foundation/phoneStore';
import { isPlace, type LatLng } from '@/points/geo';

/** The map flies to the place whenever a request with a new token comes. */
export type FocusCamera = LatLng & { token: string; zoom?: number };
export type RevivalFlash = LatLng & { token: number };
export type FlagAppear = { pointId: string; token: number };

/** What the map is asked to show once. It acts on each new token, and on none twice. */
type MapRequests = {
  focusCamera: FocusCamera | null;
  /** Counts the searches of the ground; each sends a wave over the map. */
  terrainScanWaveToken: number;
  /** The point near the player that has just woken up. */
  revivalFlash: RevivalFlash | null;
  /** The point that this player has just read before anyone else. */
  flagAppear: FlagAppear | null;
};

const none: MapRequests = {
  focusCamera: null,
  terrainScanWaveToken: 0,
  revivalFlash: null,
  flagAppear: null,
};

export const useMapRequests = createPhoneStore<MapRequests>(() => none);

/** Another map would act on them once more. */
export const forgetMapRequests = (): void => useMapRequests.setState(none);

let flights = 0;

/** Without a token of its own, each call is a new flight. */
export function flyTo({ lat, lng }: LatLng, token?: string): void {
  if (!isPlace({ lat, lng })) return;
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
