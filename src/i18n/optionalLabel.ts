import type { Translate } from './translate';

/** The text of a key that the dictionary may not have, such as one made of a code of the server. */
export function optionalLabel(t: Translate, key: string | null | undefined): string | null {
  if (!key) return null;
  const text = t(key, { defaultValue: '' });
  return typeof text === 'string' && text !== key && text !== '' ? text : null;
}
