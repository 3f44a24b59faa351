/** Formats a licence code: "CC-BY-SA-4.0" as "CC BY-SA 4.0". */
export function licenseLabel(license: unknown): string | null {
  if (typeof license !== 'string') return null;
  const spaced = license.trim().replace(/-/g, ' ');
  const terms = spaced.replace(/\bBY(?:\s+(?:SA|NC|ND)\b)+/gi, (run) => run.replace(/\s+/g, '-'));
  return terms.replace(/\s{2,}/g, ' ').trim() || null;
}
