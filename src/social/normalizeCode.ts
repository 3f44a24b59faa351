/** Separators that people and keyboards insert into a code. */
const separators = /[\s\-\u2010-\u2014_.\u00b7]/g;

/** The code in capitals and without separators; null if the text is not a code. */
export function normalizeCode(text: unknown, length: number): string | null {
  if (typeof text !== 'string') return null;
  const code = text.replace(separators, '');
  return code.length === length && /^[a-z0-9]+$/i.test(code) ? code.toUpperCase() : null;
}
