import { albumReport } from './album.ts';
import { newbieWeek, starterKit } from './guidance.ts';
import { meInvite } from './invites.ts';
import { look } from './looks.ts';
import { gameName } from './profile.ts';
import { scanCharge } from './scan.ts';
import { scannerState } from './scanner.ts';
import { flag, type Infer, id, listOf, nonEmptyText, number, object, text } from './schema.ts';
import { walkTask } from './walks.ts';

export type GuestKeys = { deviceId: string; deviceSecret: string };

export const authAnswer = object(() => ({
  /** Three base64url parts; the middle one holds the player's id (`sub`) and the expiry (`exp`). */
  accessToken: nonEmptyText.required,
  /** Guests: true if the server created a new player, false if it recognised the device keys. */
  created: flag.optional,
  /** Linking: the guest's progress was merged into an existing account. */
  merged: object({ creatures: number.orNull, level: number.orNull }).orNull.optional,
  /** Rewards for signing in. A missing name stays empty, so that no screen shows "—". */
  looksGained: listOf(object(() => ({ ...look.fields, name: text }))).optional,
}));
export type AuthAnswer = Infer<typeof authAnswer>;

const meUser = object(() => ({
  id: id.orNull,
  email: text.orNull,
  displayName: text.orNull,
  gameName: gameName.orNull,
  /** Absent: the stored account data stays. */
  guest: flag.optional,
  /** The guest must sign in before the next scan. */
  guestDemoEnded: flag,
}));
export type MeUser = Infer<typeof meUser>;

/** Administrators only. If present, fast scans are allowed. */
const adminGrant = object({ scanRangeRadiusM: number.orNull });
export type AdminGrant = Infer<typeof adminGrant>;

/** The signed-in player. If a field is absent, the app keeps its stored value; null clears it. */
export const meAnswer = object(() => ({
  user: meUser,
  admin: adminGrant.optional,
  /** Null if unknown; the count is then hidden. */
  progress: object({
    collection: object({
      /** `cards` counts creatures, rocks and places. */
      totals: object({ cards: number.orNull, creatures: number.optional }),
      sites: object({ total: number.orNull }),
      /** Number of scans. */
      samples: number.orNull,
      /** Points that this player was the first to find. */
      firstFound: number.orNull,
    }),
  }),
  invite: meInvite.orNull.optional,
  /** Rare creatures completed while the player was away, not yet shown. */
  autoAssembled: object({ cardIds: listOf(id) }).optional,
  scanner: scannerState.orNull.optional,
  album: albumReport.orNull.optional,
  walkTask: walkTask.orNull.optional,
  /** Null or absent if there is none, as with `newbieWeek`. */
  scanCharge: scanCharge.orNull.optional,
  starterKit: starterKit.orNull.optional,
  newbieWeek: newbieWeek.orNull.optional,
}));
export type MeAnswer = Infer<typeof meAnswer>;
