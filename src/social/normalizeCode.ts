/** Whatever people and keyboards put between the letters of a code. */
const separators = /[\s\-\u2010-\u2014_.\u00b7]/g;

/** The code that a text is, in capitals and without separators; null when it is none. */
export function normalizeCode(text: unknown, length: number): string | null {
  if (typeof text !== 'string') return null;
  const code = text.replace(separators, '');
  return code.length === length && /^[a-z0-9]+$/i.test(code) ? code.toUpperCase() : null;
}
