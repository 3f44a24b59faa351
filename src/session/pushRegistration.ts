import { asObject } from '@/contract/asObject';
import { type AppLang, languages } from '@/contract/languages';
import type { PushRegistration } from '@/contract/profile';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { PUSH_REGISTRATION_KEY } from '@/foundation/storageKeys';

/**
 * The last push registration that the server has accepted. Older versions of the app stored it
 * without `lowTide`.
 */
export type SentPushRegistration = Omit<PushRegistration, 'platform' | 'lowTide'> & {
  platform: 'android' | 'ios';
  lowTide?: boolean;
  /** Milliseconds since 1970; 0 until the server has confirmed it. */
  sentAt: number;
};

const isLanguage = (value: unknown): value is AppLang => languages.includes(value as AppLang);
const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

function parse(text: string | null): SentPushRegistration | null {
  const stored = asObject(JSON.parse(text ?? 'null'));
  const { token, platform, locale, timezone, lowTide, sentAt } = stored;
  if (!isText(token) || !isText(timezone)) return null;
  if (platform !== 'android' && platform !== 'ios') return null;
  if (!isLanguage(locale)) return null;
  if (typeof sentAt !== 'number' || !Number.isFinite(sentAt)) return null;
  const sent = { token, platform, locale, timezone, sentAt } as const;
  return typeof lowTide === 'boolean' ? { ...sent, lowTide } : sent;
}

/** No reset callback: nothing of this entry is cached in memory. */
const entry = openPlayerEntry(PUSH_REGISTRATION_KEY, () => {});

/** Throws while the storage cannot be read. */
export function readPushRegistration(): SentPushRegistration | null {
  const text = entry.demand();
  try {
    return parse(text);
  } catch {
    return null;
  }
}

export function writePushRegistration(sent: SentPushRegistration): void {
  try {
    entry.write(JSON.stringify(sent));
  } catch {
    // Ignore: the next start sends the registration again.
  }
}

/**
 * Call it when a guest becomes an account: the server has stored the registration for the guest, so
 * it has to be sent again.
 */
export function expirePushRegistration(): void {
  try {
    const sent = readPushRegistration();
    if (sent) writePushRegistration({ ...sent, sentAt: 0 });
  } catch {
    // Ignore: it is sent again after a week.
  }
}

export async function clearPushRegistration(): Promise<void> {
  try {
    entry.write('');
  } catch {
    // Ignore: the entry is erased when another player signs in.
  }
}
