import { fieldsOf } from '@/contract/fieldsOf';

/** Where a code came from: an opened link, the app's installation, or the player's own typing. */
export type CodeSource = 'link' | 'referrer' | 'manual';

/** A code that waits to be used. */
export type CapturedCode = {
  code: string;
  source: CodeSource;
  /** When it came, in milliseconds since 1970. */
  at: number;
  /** Sent to the server in a player's name, and not refused: it is theirs, and nobody else's on this phone. */
  asked?: boolean;
};

const sources: readonly CodeSource[] = ['link', 'referrer', 'manual'];

export const textOrNull = (value: unknown): string | null =>
  typeof value === 'string' && value !== '' ? value : null;

export function parseCapturedCode(value: unknown): CapturedCode | null {
  const fields = fieldsOf(value);
  const code = textOrNull(fields.code);
  const source = sources.find((one) => one === fields.source);
  const at = typeof fields.at === 'number' ? fields.at : 0;
  return code && source
    ? { code, source, at, ...(fields.asked === true && { asked: true }) }
    : null;
}

/** The very same code when nothing changes. */
export const withAsked = <Code extends CapturedCode>(waiting: Code, asked: boolean): Code =>
  Boolean(waiting.asked) === asked ? waiting : { ...waiting, asked };

/** The fields of a stored record; none when the text is missing or broken. */
export function parseFields(text: string | null): Record<string, unknown> {
  try {
    return fieldsOf(JSON.parse(text ?? ''));
  } catch {
    return {};
  }
}
