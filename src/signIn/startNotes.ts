import type { TextKey } from '@/i18n/textKeys';
import type { StartFailure } from '@/session/sessionStore';

/** Messages for players while no session can start. */
export const startNotes = {
  server: 'auth.networkError',
  reading: 'auth.storeUnreadable',
  storing: 'auth.storeUnwritable',
} as const satisfies Record<StartFailure, TextKey>;
