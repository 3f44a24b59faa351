import { type ToastTone, useToastStore } from '@/foundation/toastStore';
import { i18n } from '@/i18n/i18n';
import type { LogMessage, LogParams } from '@/i18n/logMessage';
import type { TextKey } from '@/i18n/textKeys';
import { translateNow, useActivityLogStore } from './activityLogStore';

/** Adds an entry to the player's journal. */
export function logActivity(key: TextKey, params?: LogParams): void {
  useActivityLogStore.getState().addMessage({ key, params });
}

/** Shows a toast and adds its text to the journal. */
export function toastActivity(key: TextKey, params?: LogParams, tone?: ToastTone): void {
  toastAndLogMessage({ key, params }, tone);
}

export function toastAndLogMessage(message: LogMessage, tone?: ToastTone): void {
  const text = translateNow(message);
  if (text === '') return;
  useActivityLogStore.getState().addMessage(message);
  useToastStore.getState().show(text, tone);
}

export function toastAndLogRaw(text: string, tone?: ToastTone): void {
  useActivityLogStore.getState().addRaw(text);
  useToastStore.getState().show(text, tone);
}

/** Shows a toast without a journal entry. */
export function toastReply(key: TextKey, tone?: ToastTone): void {
  useToastStore.getState().show(i18n.t(key), tone);
}
