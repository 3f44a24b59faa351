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

/** The text of the first key that has one. */
export function firstLabel(t: Translate, keys: readonly string[]): string | null {
  for (const key of keys) {
    const text = optionalLabel(t, key);
    if (text) return text;
  }
  return null;
}
