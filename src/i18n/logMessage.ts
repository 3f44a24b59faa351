import type { AppLang } from './language';
import type { TextKey } from './textKeys';
import type { Translate } from './translate';

/** A text that can be read again in another language: a dictionary key with its parameters. */
export type KnownMessage = { key: TextKey; params?: LogParams };
/** A key made of a code from outside may have no text: its fallback is shown then. */
export type LogMessage =
  (KnownMessage & { fallback?: undefined }) | { key: string; params?: LogParams; fallback: string };
export type LogParams = { [name: string]: string | number | LogMessage | InEach };
/** A word from outside, such as a creature's name, as each language has it. */
export type InEach = Record<AppLang, string>;

/** Messages inside messages are followed this far. */
const MAX_DEPTH = 3;

export function translateLogMessage(t: Translate, message: LogMessage, depth = 0): string {
  const params: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(message.params ?? {})) {
    params[name] = paramText(t, value, depth);
  }
  const { key, fallback } = message;
  if (fallback === undefined) return t(key, params);
  const text = t(key, { ...params, defaultValue: fallback });
  return text === key ? fallback : text;
}

/** What a message puts into its text. */
export function paramText(t: Translate, value: LogParams[string], depth = 0): string | number {
  if (typeof value !== 'object') return value;
  if (isInEach(value)) return value[t('common.languageCode') as AppLang];
  return depth < MAX_DEPTH ? translateLogMessage(t, value, depth + 1) : '';
}

/** Whether a value from storage is a message that can be translated. */
export function isLogMessage(value: unknown, depth = 0): value is LogMessage {
  if (!isRecord(value)) return false;
  const { key, params, fallback } = value;
  if (typeof key !== 'string' || key === '') return false;
  if (fallback !== undefined && typeof fallback !== 'string') return false;
  if (params === undefined) return true;
  if (!isRecord(params)) return false;
  return Object.values(params).every(
    (param) =>
      typeof param === 'string' ||
      Number.isFinite(param) ||
      isInEach(param) ||
      (depth < MAX_DEPTH && isLogMessage(param, depth + 1)),
  );
}

const isInEach = (value: unknown): value is InEach =>
  isRecord(value) && typeof value.en === 'string' && typeof value.ru === 'string';

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
