import type { MeAnswer } from '@/contract/account';
import { devGameNameOf } from './gameNameCases';
import { devScanner } from './scannerCase';

/** The player data of a case. */
export const caseMe = (changes: Partial<MeAnswer> = {}): MeAnswer => ({
  user: {
    id: 'dev-player',
    email: 'dev@example.com',
    displayName: null,
    gameName: devGameNameOf('normal') ?? null,
    guest: false,
    guestDemoEnded: false,
  },
  progress: {
    collection: { totals: { cards: 14 }, sites: { total: 23 }, samples: 61, firstFound: 7 },
  },
  invite: null,
  scanner: devScanner(),
  album: null,
  walkTask: null,
  scanCharge: { lit: 2, every: 5, stonePending: false },
  starterKit: null,
  newbieWeek: null,
  ...changes,
});
