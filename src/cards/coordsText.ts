import type { Translate } from '@/i18n/translate';

type Place = { lat: number | null; lng: number | null };

/**
 * Four decimals with a decimal point in every language, so that players can paste them into a map.
 */
export const coordsText = (t: Translate, at: Place | null | undefined): string | null =>
  at && at.lat !== null && at.lng !== null
    ? t('card.coords', { lat: at.lat.toFixed(4), lon: at.lng.toFixed(4) })
    : null;
