import { fieldsOf } from '@/contract/fieldsOf';

/** Where a code came from: an opened link, the app's installation, or the player's own typing. */
export type CodeSource = 'link' | 'referrer' | 'manual';

/** A code that waits to be used; `at` is when it came, in milliseconds since 1970. */
export type CapturedCode = { code: string; source: CodeSource; at: number };

const sources: readonly CodeSource[] = ['link', 'referrer', 'manual'];

export const textOrNull = (value: unknown): string | null =>
  typeof value === 'string' && value !== '' ? value : null;

export function parseCapturedCode(value: unknown): CapturedCode | null {
  const fields = fieldsOf(value);
  const code = textOrNull(fields.code);
  const source = sources.find((one) => one === fields.source);
  const at = typeof fields.at === 'number' ? fields.at : 0;
  return code && source ? { code, source, at } : null;
}

/** The fields of a stored record; none when the text is missing or broken. */
export function parseFields(text: string | null): Record<string, unknown> {
  try {
    return fieldsOf(JSON.parse(text ?? ''));
  } catch {
    return {};
  }
}
