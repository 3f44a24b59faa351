import type { AlbumReport } from './album.ts';
import type { NewbieWeek, StarterKit } from './guidance.ts';
import type { MeInvite } from './invites.ts';
import type { Look } from './looks.ts';
import type { GameName } from './profile.ts';
import type { ScanCharge } from './scan.ts';
import type { ScannerState } from './scanner.ts';
import type { WalkTask } from './walks.ts';

export type GuestKeys = { deviceId: string; deviceSecret: string };

export type AuthAnswer = {
  /** Three base64url parts; the middle one holds the player's id (`sub`) and the expiry (`exp`). */
  accessToken: string;
  /** Guests: a new player was made, rather than the keys recognised. */
  created?: boolean;
  /** Linking: the guest's progress went into an account that existed. */
  merged?: { creatures: number; level: number } | null;
  /** Given for signing in. */
  looksGained?: Look[];
};

export type MeUser = {
  id: string;
  email: string | null;
  displayName: string | null;
  gameName: GameName | null;
  guest: boolean;
  /** The guest must sign in to scan on. */
  guestDemoEnded: boolean;
};

/** Administrators only: its presence alone allows fast scans. */
export type AdminGrant = { scanRangeRadiusM: number | null };

/** The player. An absent block leaves what the phone holds; null empties it. */
export type MeAnswer = {
  user: MeUser;
  admin?: AdminGrant;
  progress: {
    collection: {
      /** Cards are those of creatures, rocks and places. */
      totals: { cards: number; creatures?: number };
      sites: { total: number };
      /** Scans that were made. */
      samples: number;
      /** Points opened as the first finder; null hides the count. */
      firstFound: number | null;
    };
  };
  invite?: MeInvite | null;
  /** Rare creatures completed while the player was away, not yet shown. */
  autoAssembled?: { cardIds: string[] };
  scanner?: ScannerState | null;
  album?: AlbumReport | null;
  walkTask?: WalkTask | null;
  /** Null or absent: there is none, as with `newbieWeek`. */
  scanCharge?: ScanCharge | null;
  starterKit?: StarterKit | null;
  newbieWeek?: NewbieWeek | null;
};
