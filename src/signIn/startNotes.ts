import type { TextKey } from '@/i18n/textKeys';
import type { StartFailure } from '@/session/sessionStore';

/** What the player is told while nobody can begin. */
export const startNotes = {
  server: 'auth.networkError',
  reading: 'auth.storeUnreadable',
  storing: 'auth.storeUnwritable',
} as const satisfies Record<StartFailure, TextKey>;
