import { get } from '@/api/client';
import type { LatLng } from '@/contract/calls';
import { logWalk } from '@/foundation/walkLog';
import { monotonicNow } from '@/platform/clock/clock';
import { degreesOf } from '@/points/geo';

const keepMs = 900_000;

/** Shared by all screens that locate the player, until the app restarts. */
let cached: (LatLng & { at: number }) | null = null;

/** The approximate position that the server derives from the IP address, or null. Never throws. */
export async function fetchApproxCoordsByIp(): Promise<LatLng | null> {
  try {
    const answer = await get('/v1/geo/hint');
    const lat = degreesOf(answer.lat);
    const lng = degreesOf(answer.lng);
    return lat === null || lng === null ? null : { lat, lng };
  } catch {
    return null;
  }
}

export async function networkPosition(): Promise<LatLng | null> {
  const fresh = cached && monotonicNow() - cached.at < keepMs ? cached : null;
  const found = fresh ?? (await fetchApproxCoordsByIp());
  if (!found) return null;
  if (!fresh) cached = { ...found, at: monotonicNow() };
  const { lat, lng } = found;
  logWalk('geo', `fix src=ip${fresh ? ' cached' : ''} at=${lat.toFixed(3)},${lng.toFixed(3)}`);
  return { lat, lng };
}
