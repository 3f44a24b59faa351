import { fieldsOf } from '@/contract/fieldsOf';
import type { PushRegistration } from '@/contract/profile';
import { PUSH_REGISTRATION_KEY } from '@/foundation/storageKeys';
import { readStoredText } from '@/foundation/storedText';
import { secureStore } from '@/platform/secureStore/secureStore';

/** What the server accepted last from this phone. Older builds stored it without `lowTide`. */
type SentPushRegistration = Omit<PushRegistration, 'platform' | 'lowTide'> & {
  platform: 'android' | 'ios';
  lowTide?: boolean;
  /** Milliseconds since 1970. */
  sentAt: number;
};

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

function parse(text: string | null): SentPushRegistration | null {
  const stored = fieldsOf(JSON.parse(text ?? 'null'));
  const { token, platform, locale, timezone, lowTide, sentAt } = stored;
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

export async function clearPushRegistration(): Promise<void> {
  await secureStore.deleteAsync(PUSH_REGISTRATION_KEY).catch(() => {});
}
