/**
 * Everything the phone keeps between runs: how, whose it is, and under which name. Changing a name
 * loses what players have stored.
 *
 * What belongs to the phone stays whoever plays; `storedText.ts` and `jsonFileStore.ts` open it. What
 * belongs to the player waits while nobody plays and is erased when somebody else begins;
 * `playerStorage.ts` opens it.
 */

declare const opens: unique symbol;
type Key<Entry> = string & { readonly [opens]: Entry };

/** A text in the secure store. */
export type PhoneText = Key<'phone text'>;
export type PlayerText = Key<'player text'>;
/** A JSON value in a file. */
export type PhoneFile = Key<'phone file'>;
export type PlayerFile = Key<'player file'>;

/** What is erased when somebody else begins. */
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

// Who plays.

/** The token as the server issued it. */
export const SECURE_ACCESS_TOKEN_KEY = phoneText('dovazerav.accessToken');
/** Left by older builds; deleted wherever it is met, never written. */
export const LEGACY_USER_ID_KEY = phoneText('dovazerav.userId');
/** "guest" or "account"; outlives a sign-out. */
export const SESSION_KIND_KEY = phoneText('dovazerav.sessionKind');
/** The same beside the secure store, whose texts Android drops when it has lost their key. */
export const LAST_KIND_KEY = phoneFile('dovazerav.lastKind');
/** JSON, the guest's key pair. Losing it loses the guest's progress. */
export const GUEST_DEVICE_KEY = phoneText('dovazerav.guestDevice');
/** The Google account that the guest is being linked to, while the outcome is not known. */
export const OPEN_LINK_KEY = playerText('dovazerav.openLink');
/** JSON array, the ids of the player whose entries the phone holds: a guest may go on as an account. */
export const STORAGE_OWNER_KEY = phoneText('dovazerav.storageOwner');

// What the player did here.

/** Array of journal entries, newest first. */
export const ACTIVITY_LOG_KEY = playerFile('dovazerav.activityLog');
/** Array of the scans whose report has not been seen yet, each with its request, its moment and any answer. */
export const STORED_SCAN_KEY = playerFile('dovazerav.scan');
/** Array of card ids: creatures completed while the player was away, and seen; until the server knows it. */
export const SEEN_CREATURES_KEY = playerFile('dovazerav.seenCreatures');
/** Array of the studies whose outcome has not been seen yet. */
export const UNSEEN_STUDIES_KEY = playerFile('dovazerav.studies');
/** Array of the gifts that were asked to open and whose creature has not been seen. */
export const UNSEEN_GIFTS_KEY = playerFile('dovazerav.gifts');
/** Array of the trades that were asked for and whose box has not been seen. */
export const UNSEEN_TRADES_KEY = playerFile('dovazerav.trades');
/** Array, the celebrations that were shown while the server could not be told: "kit", "week". */
export const UNTOLD_SCREENS_KEY = playerFile('dovazerav.untoldScreens');
/** Array, the stones that were asked for and whose inside has not been seen. */
export const UNSEEN_STONES_KEY = playerFile('dovazerav.stones');
/** Array of ids, oldest first. */
export const STRONG_SIGNAL_SEEN_KEY = playerFile('dovazerav.strongSignalSeen');
/** Whole number, clean scan readouts in a row. */
export const CLEAN_STREAK_KEY = playerText('dovazerav.calibrationStreak');
/** Layer keys joined by ";", most recent first. */
export const SCAN_LAYERS_KEY = playerText('dovazerav.scanLayers');
/** JSON object, moments of the latest notices by "<point id>:a" (near) and ":s" (in range). */
export const PROXIMITY_NOTIFIED_KEY = playerText('dovazerav.proximityNotified');
/** Ids of walks, joined by ";": their summaries were seen, and the server may not know it. */
export const TOLD_WALKS_KEY = playerText('dovazerav.toldWalks');
/** Ids of trades, joined by ";": their boxes were looked into, and the server may not know it. */
export const SEEN_TRADES_KEY = playerText('dovazerav.seenTrades');
/** Ids of gifts that invites have brought, joined by ";": they were looked into, and the server may not know it. */
export const SEEN_INVITE_GIFTS_KEY = playerText('dovazerav.seenInviteGifts');
/** "asked" or "done" from the moment the player is to be deleted until the phone has forgotten them. */
export const DELETION_KEY = playerFile('dovazerav.deletion');
/** JSON, the push registration that the server accepted last. */
export const PUSH_REGISTRATION_KEY = playerText('dovazerav.pushRegistration');

// Settings of this phone.

/** "ru" or "en". */
export const APP_LANG_KEY = phoneText('dovazerav.lang');
/** "on" or "off". */
export const DEVICE_SOUND_KEY = phoneText('dovazerav.deviceSound');
/** "on" or "off". */
export const NOTIFICATIONS_KEY = phoneText('dovazerav.notifications');
/** "on" or "off"; nothing while the player has not chosen. */
export const LOW_TIDE_REMINDER_KEY = phoneText('dovazerav.lowTideReminder');
/** "on" or "off". */
export const RELAXED_RANGE_KEY = phoneText('dovazerav.relaxedRange');
/** "on" or "off". */
export const FAST_SCAN_KEY = phoneText('dovazerav.fastScan');

// What was shown or asked here once.

/** "1" once seen. */
export const ONBOARDING_INTRO_SEEN_KEY = phoneText('dovazerav.onboardingIntroSeen');
/** "1" once asked. */
export const INSTALL_PERMISSION_ASKED_KEY = phoneText('dovazerav.installPermissionAsked');
/** JSON object, the refusals of the walk call and whether it is settled. */
export const WALK_CALL_ASK_KEY = phoneText('dovazerav.walkCallAsk');
/** True once shown. */
export const NOTIF_SOFT_ASK_SHOWN_KEY = phoneFile('dovazerav.notifSoftAskShown');
/** True once shown. */
export const LOGIN_OFFER_SHOWN_KEY = phoneFile('dovazerav.loginOfferShown');
/** Object, the state of the coach marks. */
export const COACH_STATE_KEY = phoneFile('dovazerav.coach');
/** Number, sweeps in which the player has moved the finger. */
export const SWEEP_COACH_KEY = phoneFile('dovazerav.sweepCoach');
/** True once shown. */
export const FIFTH_SCAN_COACH_KEY = phoneFile('dovazerav.fifthScanCoach');
/** True once shown. */
export const TRADE_INTRO_KEY = phoneFile('dovazerav.tradeIntro');

/** Array of ids, oldest first: the messages whose press has led somewhere. */
export const PRESSED_MESSAGES_KEY = phoneFile('dovazerav.pressedMessages');

/** "1" while the server may still send the last player's messages here: it could not be told of the sign-out. */
export const STALE_PUSH_TOKEN_KEY = phoneText('dovazerav.stalePushToken');

// Codes that came to this phone, whoever signs in to use them.

/** JSON, the invite on its way and how it ended. */
export const INVITE_LOCAL_KEY = phoneText('dovazerav.invite');
/** JSON, the gift on its way and the last one settled. */
export const GIFT_LOCAL_KEY = phoneText('dovazerav.gift');
/** A device id made for an invite on a phone that has no other. */
export const INVITE_DEVICE_ID_KEY = phoneText('dovazerav.inviteDeviceId');
