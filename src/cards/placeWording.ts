import type { PlaceName } from '@/contract/card';
import { compassEighth } from '@/foundation/compassPoint';
import { capitalized } from '@/i18n/capitalized';
import { formatNumber } from '@/i18n/formatNumber';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { KeySuffix, TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import type { EraKey, EraToken } from './eras';

/** Shorter drifts count as no movement. */
const PALEO_UNMOVED_KM = 10;

const driftKm = (meters: number) => Math.abs(meters) / 1000;

/**
 * Converts a tag from an external source to a translation key: "leisure=park" to "leisure_park".
 */
export function dictionaryCode(text: unknown, letters: 'upper' | 'lower'): string | null {
  if (typeof text !== 'string') return null;
  const cased = letters === 'upper' ? text.toUpperCase() : text.toLowerCase();
  return cased.replace(/[^A-Za-z0-9]+/g, '_').replace(/^_|_$/g, '') || null;
}

export const placeEnvironmentCode = (environment: unknown) => dictionaryCode(environment, 'upper');

export function placeKindI18nKey(kind: unknown): string {
  return `placeKind.${dictionaryCode(kind, 'lower') ?? ''}`;
}

/** Shortens "Morrison Formation" to "Morrison". */
export function formationBareName(formation: string): string {
  const whole = formation.trim();
  return whole.replace(/[\s,]+(?:formation|fm\.?)$/i, '').trim() || whole;
}

export function paleoDirI18nKey(bearingDeg: number): TextKey {
  return `paleoDir.${compassEighth(bearingDeg)}`;
}

export function paleoMagnitudeI18nKey(meters: number): TextKey {
  const km = driftKm(meters);
  if (km < 1000) return 'place.paleo.magnitude.hundreds';
  return `place.paleo.magnitude.${km < 5000 ? 'thousands' : 'manyThousands'}`;
}

/** The drift, rounded to match its precision: to hundreds, then to the leading digit. */
export function paleoDistanceReadout(
  meters: number,
  language: string,
): { key: TextKey; value: string } {
  const km = driftKm(meters);
  const step = km < 1000 ? 100 : 10 ** Math.floor(Math.log10(km));
  const rounded = Math.max(PALEO_UNMOVED_KM, Math.round(km / step) * step);
  return { key: 'map.target.distanceKm', value: formatNumber(rounded, language, 0) };
}

export const paleoUnmoved = (meters: number) => driftKm(meters) < PALEO_UNMOVED_KM;

type Whereabouts = {
  level: PlaceName['level'];
  adminLevel?: number | null;
  kindLabel: string | null;
  distanceText: string | null;
  directionText: string | null;
};

/** The line under a place card's headline: the location of the point. */
export function placeSubtitle(
  t: Translate,
  { level, adminLevel, kindLabel: kind, distanceText, directionText }: Whereabouts,
): string | null {
  const where = (name: KeySuffix<'place.where'>, params?: object) =>
    t(`place.where.${name}`, { ...params });
  switch (level) {
    case 'nearby': {
      if (!distanceText) return null;
      const params = { distance: distanceText, ...(directionText && { direction: directionText }) };
      const suffix = directionText ? '' : 'NoBearing';
      return kind
        ? where(`kindNearby${suffix}`, { kind, ...params })
        : where(`nearby${suffix}`, params);
    }
    case 'admin':
      if (adminLevel === 2) return where('adminCountry');
      return where((adminLevel ?? 0) >= 8 ? 'adminLocal' : 'adminRegion');
    case 'site':
      return kind ? where('kindSite', { kind }) : where('site');
    default:
      return kind ? where('kindSettlement', { kind }) : where('settlement');
  }
}

export type PlaceHeadline = {
  text: string;
  /** True if the place has a name of its own. */
  named: boolean;
  arealLabel: string | null;
};

export function placeHeadlineOf(
  t: Translate,
  place: { arealCode: string | null; eraKey: EraKey; era: EraToken },
  ownName: string | null,
): PlaceHeadline {
  const arealLabel = optionalLabel(t, place.arealCode && `areal.${place.arealCode}`);
  if (ownName) return { text: ownName, named: true, arealLabel };
  const ground = arealLabel ? capitalized(arealLabel) : t('place.headline.unnamed');
  const text =
    place.eraKey === 'UNKNOWN'
      ? ground
      : t('place.headline.join', { a: ground, b: t(place.era.i18nKey) });
  return { text, named: false, arealLabel };
}
