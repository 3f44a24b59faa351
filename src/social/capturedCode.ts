import {
  type Field,
  flag,
  type Infer,
  nonEmptyText,
  number,
  object,
  oneOf,
} from '@/contract/schema';

/** A code that has not been used yet. */
export const capturedCode = object({
  code: nonEmptyText.required,
  /** An opened link, the install referrer, or manual entry. */
  source: oneOf('link', 'referrer', 'manual').required,
  /** When it was captured, in milliseconds since 1970. */
  at: number,
  /**
   * Sent to the server for a player and not rejected: no other player on this device may use it.
   */
  asked: flag.optional,
});
export type CapturedCode = Infer<typeof capturedCode>;
export type CodeSource = CapturedCode['source'];

export const textOrNull = (value: unknown): string | null => nonEmptyText.read(value) ?? null;

/** Parses a stored record. Unreadable fields, and all fields of a broken text, count as empty. */
export function parseRecord<Stored>(text: string | null, { read, absent }: Field<Stored>): Stored {
  let stored: unknown;
  try {
    stored = JSON.parse(text ?? '');
  } catch {}
  return read(stored) ?? (absent({}) as Stored);
}
