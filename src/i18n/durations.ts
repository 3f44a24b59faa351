import { type LogMessage, translateLogMessage } from './logMessage';
import type { Translate } from './translate';

/**
 * For example "45 s", "5 min" or "2 h 15 min". From one minute on, seconds are dropped. There are
 * no days: hours can exceed 24.
 */
export function secondsMessage(seconds: number): LogMessage {
  const sec = Math.max(0, Math.round(seconds));
  if (sec < 60) return { key: 'time.sec', params: { value: sec }, fallback: `${sec} s` };
  const minutes = Math.floor(sec / 60);
  if (minutes < 60) {
    return { key: 'time.min', params: { value: minutes }, fallback: `${minutes} min` };
  }
  const hour = Math.floor(minutes / 60);
  const min = minutes % 60;
  if (min === 0) return { key: 'time.hour', params: { value: hour }, fallback: `${hour} h` };
  return { key: 'time.hourMin', params: { hour, min }, fallback: `${hour} h ${min} min` };
}

export const formatSeconds = (t: Translate, seconds: number): string =>
  translateLogMessage(t, secondsMessage(seconds));

/** The remaining time until a timestamp, or for a number of seconds. */
export function formatRelative(
  t: Translate,
  when: string | number | null | undefined,
  nowMs = Date.now(),
): string {
  const seconds = secondsUntil(when, nowMs);
  if (seconds === null) return '';
  if (seconds <= 0) return translateLogMessage(t, { key: 'time.now', fallback: 'now' });
  return formatSeconds(t, seconds);
}

function secondsUntil(when: string | number | null | undefined, nowMs: number): number | null {
  if (typeof when === 'number') return Number.isFinite(when) ? when : null;
  const moment = Date.parse(when?.trim() ?? '');
  return Number.isNaN(moment) ? null : Math.round((moment - nowMs) / 1000);
}
