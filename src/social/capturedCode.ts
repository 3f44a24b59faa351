import { asObject } from '@/contract/asObject';

/** Source of a code: an opened link, the install referrer, or manual entry. */
export type CodeSource = 'link' | 'referrer' | 'manual';

/** A code that has not been used yet. */
export type CapturedCode = {
  code: string;
  source: CodeSource;
  /** When it was captured, in milliseconds since 1970. */
  at: number;
  /**
   * Sent to the server for a player and not rejected: no other player on this device may use it.
   */
  asked?: boolean;
};

const sources: readonly CodeSource[] = ['link', 'referrer', 'manual'];

export const textOrNull = (value: unknown): string | null =>
  typeof value === 'string' && value !== '' ? value : null;

export function parseCapturedCode(value: unknown): CapturedCode | null {
  const fields = asObject(value);
  const code = textOrNull(fields.code);
  const source = sources.find((one) => one === fields.source);
  const at = typeof fields.at === 'number' ? fields.at : 0;
  return code && source
    ? { code, source, at, ...(fields.asked === true && { asked: true }) }
    : null;
}

/** Returns the same object if nothing changes. */
export const withAsked = <Code extends CapturedCode>(waiting: Code, asked: boolean): Code =>
  Boolean(waiting.asked) === asked ? waiting : { ...waiting, asked };

/** Parses a stored JSON object. Returns no fields if the text is missing or broken. */
export function parseFields(text: string | null): Record<string, unknown> {
  try {
    return asObject(JSON.parse(text ?? ''));
  } catch {
    return {};
  }
}
