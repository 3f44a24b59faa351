export type Position = { lat: number; lng: number };

/** Rounds to about a kilometre. Other players never get a more exact position. */
export const roughly = ({ lat, lng }: Position): Position => ({
  lat: Math.round(lat * 100) / 100,
  lng: Math.round(lng * 100) / 100,
});

const earthRadiusM = 6_371_000;
export const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function distanceM(a: Position, b: Position): number {
  const halfLat = Math.sin(radians(b.lat - a.lat) / 2);
  const halfLng = Math.sin(radians(b.lng - a.lng) / 2);
  const share = halfLat ** 2 + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * halfLng ** 2;
  return 2 * earthRadiusM * Math.asin(Math.min(1, Math.sqrt(share)));
}

/** Degrees clockwise from north. */
export function bearingDeg(from: Position, to: Position): number {
  const turn = radians(to.lng - from.lng);
  const [a, b] = [radians(from.lat), radians(to.lat)];
  const y = Math.sin(turn) * Math.cos(b);
  const x = Math.cos(a) * Math.sin(b) - Math.sin(a) * Math.cos(b) * Math.cos(turn);
  return (Math.atan2(y, x) * 180) / Math.PI + (y < 0 ? 360 : 0);
}
