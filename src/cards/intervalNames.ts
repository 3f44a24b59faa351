import { firstLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

function termName(t: Translate, term: string): string | null {
  const lower = term.toLowerCase();
  const keys = [`epoch.${term}`, `era.${lower}`, `interval.${lower}`];
  // "Unknown age" is not the name of an interval.
  return firstLabel(
    t,
    keys.filter((key) => key !== 'era.unknown'),
  );
}

/**
 * Translates an interval name from the server. Returns the original if a part has no translation.
 */
export function intervalName(t: Translate, name: string | null | undefined): string | null {
  const whole = typeof name === 'string' ? name.trim() : '';
  if (whole === '') return null;
  const known = termName(t, whole);
  if (known) return known;
  const pieces = whole.split(/[–—]/).map((piece) => piece.trim());
  if (pieces.length < 2 || pieces.includes('')) return whole;
  const names = pieces.map((piece) => termName(t, piece));
  return names.includes(null) ? whole : names.join('–');
}

/** The epoch label of a map point, or an empty string. */
export function epochLabel(
  t: Translate,
  key: string | null | undefined,
  name: string | null | undefined,
): string {
  const term = typeof key === 'string' ? key.trim() : '';
  return (term && termName(t, term)) || intervalName(t, name) || term;
}
