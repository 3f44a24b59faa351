import { asObject } from '@/contract/asObject';
import { isLogMessage, type LogParams, translateLogMessage } from '@/i18n/logMessage';
import type { Translate } from '@/i18n/translate';

/** One entry of the player's journal. */
export type ActivityLogEntry = {
  id: string;
  at: number;
  /** The text in the language that was set when the entry was added. */
  text: string;
  /** Translation key and parameters, to show the entry in the current language. */
  key?: string;
  params?: LogParams;
};

export const MAX_ENTRIES = 200;
const EARLIEST = Date.UTC(2020, 0, 1);
const DAY_MS = 86_400_000;

export function logEntryText(t: Translate, { key, params, text }: ActivityLogEntry): string {
  return key ? translateLogMessage(t, { key, params, fallback: text }) : text;
}

/** The valid entries of a stored journal, in their stored order. */
export function readEntries(stored: unknown, now: number): ActivityLogEntry[] {
  if (!Array.isArray(stored)) return [];
  return stored.flatMap((value: unknown) => {
    const { id, at, text, key, params } = asObject(value);
    if (typeof id !== 'string' || id === '') return [];
    if (typeof text !== 'string' || text.trim() === '') return [];
    if (typeof at !== 'number' || !(at >= EARLIEST && at <= now + DAY_MS)) return [];
    const source = params === undefined ? { key } : { key, params };
    return [{ id, at, text, ...(isLogMessage(source) ? source : {}) }];
  });
}

/**
 * Newest first, without duplicates. At equal timestamps, entries of the current session come first.
 */
export function mergeEntries(
  current: ActivityLogEntry[],
  stored: ActivityLogEntry[],
): ActivityLogEntry[] {
  const byId = new Map<string, ActivityLogEntry>();
  for (const entry of [...current, ...stored]) if (!byId.has(entry.id)) byId.set(entry.id, entry);
  return [...byId.values()].sort((a, b) => b.at - a.at).slice(0, MAX_ENTRIES);
}
