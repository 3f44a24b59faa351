export const TARGET_DISTANCE_FLOOR_M = 10;

export type DistanceReadout = {
  key: 'map.target.distanceM' | 'map.target.distanceKm';
  value: string;
};

const kilometre = 1000;

/** A number in the player's language, with so many decimals at least and at most. */
export function writtenNumber(value: number, lang: string, least: number, most: number): string {
  return new Intl.NumberFormat(lang, {
    useGrouping: false,
    minimumFractionDigits: least,
    maximumFractionDigits: most,
  }).format(value);
}

/** How far it is to a place: in tens of metres, then in kilometres with one decimal. */
export function targetDistanceReadout(meters: number, lang: string): DistanceReadout {
  const exact = Number.isFinite(meters) ? Math.max(TARGET_DISTANCE_FLOOR_M, meters) : 0;
  const shown = exact < kilometre ? Math.round(exact / 10) * 10 : exact;
  return shown < kilometre
    ? { key: 'map.target.distanceM', value: writtenNumber(shown, lang, 0, 0) }
    : { key: 'map.target.distanceKm', value: writtenNumber(shown / kilometre, lang, 1, 1) };
}

/** A radius as it is set: whole metres, then kilometres with a decimal only where there is one. */
export function searchRadiusReadout(meters: number, lang: string): DistanceReadout {
  const radius = Number.isFinite(meters) && meters > 0 ? meters : 0;
  return radius < kilometre
    ? { key: 'map.target.distanceM', value: writtenNumber(radius, lang, 0, 0) }
    : { key: 'map.target.distanceKm', value: writtenNumber(radius / kilometre, lang, 0, 1) };
}
