import type { AppLang } from './language';
import type { TextKey } from './textKeys';
import type { Translate } from './translate';

/** A stored text that can be shown in any language: a translation key with its parameters. */
export type KnownMessage = { key: TextKey; params?: LogParams };
/** A key that ends in a server code may have no text; `fallback` is shown instead. */
export type LogMessage =
  (KnownMessage & { fallback?: undefined }) | { key: string; params?: LogParams; fallback: string };
export type LogParams = { [name: string]: string | number | LogMessage | InEach };
/** A name from the server in each language, for example a creature's. */
export type InEach = Record<AppLang, string>;

/** Maximum depth of messages in the parameters of other messages. */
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

/** The text of one parameter. */
export function paramText(t: Translate, value: LogParams[string], depth = 0): string | number {
  if (typeof value !== 'object') return value;
  if (isInEach(value)) return value[t('common.languageCode') as AppLang];
  return depth < MAX_DEPTH ? translateLogMessage(t, value, depth + 1) : '';
}

/** True if a stored value is a valid message. */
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
