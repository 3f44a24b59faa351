import type { Translate } from './translate';

/**
 * The text of a key that may not exist, for example because it ends in a server code. Null if there
 * is none.
 */
export function optionalLabel(t: Translate, key: string | null | undefined): string | null {
  if (!key) return null;
  const text = t(key, { defaultValue: '' });
  return typeof text === 'string' && text !== key && text !== '' ? text : null;
}
