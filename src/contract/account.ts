import { albumReport } from './album.ts';
import { newbieWeek, starterKit } from './guidance.ts';
import { meInvite } from './invites.ts';
import { look } from './looks.ts';
import { gameName } from './profile.ts';
import { flag, id, listOf, number, type Read, record, text, word } from './reading.ts';
import { scanCharge } from './scan.ts';
import { scannerState } from './scanner.ts';
import { walkTask } from './walks.ts';

export type GuestKeys = { deviceId: string; deviceSecret: string };

export const authAnswer = record(() => ({
  /** Three base64url parts; the middle one holds the player's id (`sub`) and the expiry (`exp`). */
  accessToken: word.needed,
  /** Guests: a new player was made, rather than the keys recognised. */
  created: flag.optional,
  /** Linking: the guest's progress went into an account that existed. */
  merged: record({ creatures: number.orNull, level: number.orNull }).orNull.optional,
  /** Given for signing in. */
  looksGained: listOf(look).optional,
}));
export type AuthAnswer = Read<typeof authAnswer>;

const meUser = record(() => ({
  id: id.orNull,
  email: text.orNull,
  displayName: text.orNull,
  gameName: gameName.orNull,
  /** Absent: what is known of the account stays. */
  guest: flag.optional,
  /** The guest must sign in to scan on. */
  guestDemoEnded: flag,
}));
export type MeUser = Read<typeof meUser>;

/** Administrators only: its presence alone allows fast scans. */
const adminGrant = record({ scanRangeRadiusM: number.orNull });
export type AdminGrant = Read<typeof adminGrant>;

/** The player. An absent block leaves what the phone holds; null empties it. */
export const meAnswer = record(() => ({
  user: meUser,
  admin: adminGrant.optional,
  /** A count that is not known is null, and not shown. */
  progress: record({
    collection: record({
      /** Cards are those of creatures, rocks and places. */
      totals: record({ cards: number.orNull, creatures: number.optional }),
      sites: record({ total: number.orNull }),
      /** Scans that were made. */
      samples: number.orNull,
      /** Points opened as the first finder. */
      firstFound: number.orNull,
    }),
  }),
  invite: meInvite.orNull.optional,
  /** Rare creatures completed while the player was away, not yet shown. */
  autoAssembled: record({ cardIds: listOf(id) }).optional,
  scanner: scannerState.orNull.optional,
  album: albumReport.orNull.optional,
  walkTask: walkTask.orNull.optional,
  /** Null or absent: there is none, as with `newbieWeek`. */
  scanCharge: scanCharge.orNull.optional,
  starterKit: starterKit.orNull.optional,
  newbieWeek: newbieWeek.orNull.optional,
}));
export type MeAnswer = Read<typeof meAnswer>;
