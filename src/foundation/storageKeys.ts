/**
 * All entries that the app stores on the phone: their names, types and owners. Renaming one loses
 * what players have stored.
 *
 * Device entries stay for all players; open them with `storedText.ts` and `jsonFileStore.ts`.
 * Player entries are erased when another player signs in; open them with `playerStorage.ts`.
 */

declare const opens: unique symbol;
type Key<Entry> = string & { readonly [opens]: Entry };

/** An entry in the secure store. */
export type PhoneText = Key<'phone text'>;
export type PlayerText = Key<'player text'>;
/** A JSON file. */
export type PhoneFile = Key<'phone file'>;
export type PlayerFile = Key<'player file'>;

/** Entries to erase when another player signs in. */
export const playerEntries: { texts: PlayerText[]; files: PlayerFile[] } = { texts: [], files: [] };

type Name = `dovazerav.${string}`;
const phoneText = (name: Name) => name as string as PhoneText;
const phoneFile = (name: Name) => name as string as PhoneFile;
function playerText(name: Name): PlayerText {
  const key = name as string as PlayerText;
  playerEntries.texts.push(key);
  return key;
}
function playerFile(name: Name): PlayerFile {
  const key = name as string as PlayerFile;
  playerEntries.files.push(key);
  return key;
}

// The current player.

export const SECURE_ACCESS_TOKEN_KEY = phoneText('dovazerav.accessToken');
/** Written by older versions. Delete it, never write it. */
export const LEGACY_USER_ID_KEY = phoneText('dovazerav.userId');
/** "guest" or "account". Stays after signing out. */
export const SESSION_KIND_KEY = phoneText('dovazerav.sessionKind');
/**
 * A copy of the session kind in a file. Android drops the secure store's entries if it has lost
 * their encryption key.
 */
export const LAST_KIND_KEY = phoneFile('dovazerav.lastKind');
/** JSON, the guest's key pair. Without it the guest's progress is lost. */
export const GUEST_DEVICE_KEY = phoneText('dovazerav.guestDevice');
/** The Google account that the guest is being linked to, until the result is known. */
export const OPEN_LINK_KEY = playerText('dovazerav.openLink');
/**
 * JSON array, the ids of the player who owns the stored entries. A guest who becomes an account may
 * have two.
 */
export const STORAGE_OWNER_KEY = phoneText('dovazerav.storageOwner');

// The player's progress and pending requests.

/** Array of journal entries, newest first. */
export const ACTIVITY_LOG_KEY = playerFile('dovazerav.activityLog');
/**
 * Array of scans whose report has not been seen yet, each with its request, timestamp and response,
 * if any.
 */
export const STORED_SCAN_KEY = playerFile('dovazerav.scan');
/**
 * Array of card ids: creatures that were completed while the player was away and have been seen,
 * until the server has confirmed it.
 */
export const SEEN_CREATURES_KEY = playerFile('dovazerav.seenCreatures');
/** Array of studies whose result has not been seen yet. */
export const UNSEEN_STUDIES_KEY = playerFile('dovazerav.studies');
/** Array of gifts that the player opened, but whose creature has not been seen yet. */
export const UNSEEN_GIFTS_KEY = playerFile('dovazerav.gifts');
/** Array of requested trades whose box has not been seen yet. */
export const UNSEEN_TRADES_KEY = playerFile('dovazerav.trades');
/** Array of celebrations, "kit" or "week", that were shown but not yet reported to the server. */
export const UNTOLD_SCREENS_KEY = playerFile('dovazerav.untoldScreens');
/** Array of stones that the player opened, but whose content has not been seen yet. */
export const UNSEEN_STONES_KEY = playerFile('dovazerav.stones');
/** Array of ids, oldest first. */
export const STRONG_SIGNAL_SEEN_KEY = playerFile('dovazerav.strongSignalSeen');
/** Whole number of clean scan readouts in a row. */
export const CLEAN_STREAK_KEY = playerText('dovazerav.calibrationStreak');
/** Layer keys joined by ";", most recent first. */
export const SCAN_LAYERS_KEY = playerText('dovazerav.scanLayers');
/**
 * JSON object, timestamps of the latest notifications by "<point id>:a" (near) and "<point id>:s"
 * (in range).
 */
export const PROXIMITY_NOTIFIED_KEY = playerText('dovazerav.proximityNotified');
/**
 * Ids of walks joined by ";". Their summaries were seen, but the server may not have received that.
 */
export const TOLD_WALKS_KEY = playerText('dovazerav.toldWalks');
/**
 * Ids of trades joined by ";". Their boxes were opened, but the server may not have received that.
 */
export const SEEN_TRADES_KEY = playerText('dovazerav.seenTrades');
/**
 * Ids of invite gifts joined by ";". They were opened, but the server may not have received that.
 */
export const SEEN_INVITE_GIFTS_KEY = playerText('dovazerav.seenInviteGifts');
/**
 * "asked", "failed" or "done", from the request to delete the player until all local data is erased.
 */
export const DELETION_KEY = playerFile('dovazerav.deletion');
/** JSON, the last push registration that the server accepted. */
export const PUSH_REGISTRATION_KEY = playerText('dovazerav.pushRegistration');

// Device settings.

/** "ru" or "en". */
export const APP_LANG_KEY = phoneText('dovazerav.lang');
/** "on" or "off". */
export const DEVICE_SOUND_KEY = phoneText('dovazerav.deviceSound');
/** "on" or "off". */
export const NOTIFICATIONS_KEY = phoneText('dovazerav.notifications');
/** "on" or "off". Missing until the player has chosen. */
export const LOW_TIDE_REMINDER_KEY = phoneText('dovazerav.lowTideReminder');
/** "on" or "off". */
export const RELAXED_RANGE_KEY = phoneText('dovazerav.relaxedRange');
/** "on" or "off". */
export const FAST_SCAN_KEY = phoneText('dovazerav.fastScan');

// Screens and questions that appear only once per device.

/** "1" once seen. */
export const ONBOARDING_INTRO_SEEN_KEY = phoneText('dovazerav.onboardingIntroSeen');
/** "1" once asked. */
export const INSTALL_PERMISSION_ASKED_KEY = phoneText('dovazerav.installPermissionAsked');
/** JSON object: how often the walk call was declined, and whether it is settled. */
export const WALK_CALL_ASK_KEY = phoneText('dovazerav.walkCallAsk');
/** True once shown. */
export const NOTIF_SOFT_ASK_SHOWN_KEY = phoneFile('dovazerav.notifSoftAskShown');
/** True once shown. */
export const LOGIN_OFFER_SHOWN_KEY = phoneFile('dovazerav.loginOfferShown');
/** Object, the state of the coach marks. */
export const COACH_STATE_KEY = phoneFile('dovazerav.coach');
/** Number of sweeps in which the player has moved the finger. */
export const SWEEP_COACH_KEY = phoneFile('dovazerav.sweepCoach');
/** True once shown. */
export const FIFTH_SCAN_COACH_KEY = phoneFile('dovazerav.fifthScanCoach');
/** True once shown. */
export const TRADE_INTRO_KEY = phoneFile('dovazerav.tradeIntro');

/** Array of ids, oldest first: push notifications whose press has already opened a screen. */
export const PRESSED_MESSAGES_KEY = phoneFile('dovazerav.pressedMessages');

/**
 * "1" if the server could not be told about a sign-out. It may then still send the last player's
 * notifications to this device.
 */
export const STALE_PUSH_TOKEN_KEY = phoneText('dovazerav.stalePushToken');

// Invite and gift codes opened on this device, for whoever signs in next.

/** JSON, the pending invite and its result. */
export const INVITE_LOCAL_KEY = phoneText('dovazerav.invite');
/** JSON, the pending gift and the last completed one. */
export const GIFT_LOCAL_KEY = phoneText('dovazerav.gift');
/** A device id for invites, created on a device that has no other id. */
export const INVITE_DEVICE_ID_KEY = phoneText('dovazerav.inviteDeviceId');
