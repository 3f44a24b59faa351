import type { PushRegistration } from '@/api/records/profile';
import { PUSH_REGISTRATION_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { secureStore } from '@/platform/secureStore/secureStore';

/** What the server accepted last from this phone. Older builds stored it without `lowTide`. */
export type SentPushRegistration = Omit<PushRegistration, 'platform' | 'lowTide'> & {
  platform: 'android' | 'ios';
  lowTide?: boolean;
  /** Milliseconds since 1970. */
  sentAt: number;
};

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

function parse(text: string | null): SentPushRegistration | null {
  const value: unknown = JSON.parse(text ?? 'null');
  if (typeof value !== 'object' || value === null) return null;
  const { token, platform, locale, timezone, lowTide, sentAt } = value as Record<string, unknown>;
  if (!isText(token) || !isText(timezone)) return null;
  if (platform !== 'android' && platform !== 'ios') return null;
  if (locale !== 'ru' && locale !== 'en') return null;
  if (typeof sentAt !== 'number' || !Number.isFinite(sentAt)) return null;
  const sent = { token, platform, locale, timezone, sentAt } as const;
  return typeof lowTide === 'boolean' ? { ...sent, lowTide } : sent;
}

export function readPushRegistration(): SentPushRegistration | null {
  try {
    return parse(readStoredText(PUSH_REGISTRATION_KEY));
  } catch {
    return null;
  }
}

/** When it cannot be stored, it is sent again at the next start. */
export const writePushRegistration = (registration: SentPushRegistration): void =>
  writeStoredText(PUSH_REGISTRATION_KEY, JSON.stringify(registration));

export async function clearPushRegistration(): Promise<void> {
  await secureStore.deleteAsync(PUSH_REGISTRATION_KEY).catch(() => {});
}
