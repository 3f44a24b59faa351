import { formatNumber } from '@/i18n/formatNumber';
import type { Translate } from '@/i18n/translate';

const TARGET_DISTANCE_FLOOR_M = 10;

type DistanceReadout = {
  key: 'map.target.distanceM' | 'map.target.distanceKm';
  value: string;
};

const kilometre = 1000;

/** Rounds the distance to a point to tens of metres; from one kilometre on, to one decimal. */
export function targetDistanceReadout(meters: number, lang: string): DistanceReadout {
  const exact = Number.isFinite(meters) ? Math.max(TARGET_DISTANCE_FLOOR_M, meters) : 0;
  const shown = exact < kilometre ? Math.round(exact / 10) * 10 : exact;
  return shown < kilometre
    ? { key: 'map.target.distanceM', value: formatNumber(shown, lang, 0) }
    : { key: 'map.target.distanceKm', value: formatNumber(shown / kilometre, lang, 1) };
}

export function distanceText(t: Translate, meters: number, lang: string): string {
  const { key, value } = targetDistanceReadout(meters, lang);
  return t(key, { value });
}

/** Formats a radius in whole metres; from one kilometre on, with a decimal only if needed. */
export function searchRadiusReadout(meters: number, lang: string): DistanceReadout {
  const radius = Number.isFinite(meters) && meters > 0 ? meters : 0;
  return radius < kilometre
    ? { key: 'map.target.distanceM', value: formatNumber(radius, lang, 0) }
    : { key: 'map.target.distanceKm', value: formatNumber(radius / kilometre, lang, 0, 1) };
}
