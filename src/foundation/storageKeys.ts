/**
 * The name of everything the phone keeps between runs. Changing one loses what players have stored.
 * "Secure" entries are texts in the secure store, "file" entries belong to `createJsonFileStore`.
 * What must not reach the phone's next player also has its line in `src/session/playerRecords.ts`.
 */

/** Secure: the token as the server issued it. */
export const SECURE_ACCESS_TOKEN_KEY = 'dovazerav.accessToken';
/** Secure: left by older builds; deleted wherever it is met, never written. */
export const LEGACY_USER_ID_KEY = 'dovazerav.userId';
/** Secure: "1" once seen. */
export const ONBOARDING_INTRO_SEEN_KEY = 'dovazerav.onboardingIntroSeen';
/** Secure: "ru" or "en". */
export const APP_LANG_KEY = 'dovazerav.lang';
/** Secure: JSON object, moments of the latest notices by "<point id>:a" (near) and ":s" (in range). */
export const PROXIMITY_NOTIFIED_KEY = 'dovazerav.proximityNotified';
/** Secure: "on" or "off". */
export const DEVICE_SOUND_KEY = 'dovazerav.deviceSound';
/** Secure: whole number, clean scan readouts in a row. */
export const CLEAN_STREAK_KEY = 'dovazerav.calibrationStreak';
/** Secure: "on" or "off". */
export const RELAXED_RANGE_KEY = 'dovazerav.relaxedRange';
/** File: array of journal entries, newest first. */
export const ACTIVITY_LOG_KEY = 'dovazerav.activityLog';
/** File: the scan that is not answered yet, and since when; null once it is. */
export const STORED_SCAN_KEY = 'dovazerav.scan';
/** Secure: "on" or "off". */
export const FAST_SCAN_KEY = 'dovazerav.fastScan';
/** Secure: layer keys joined by ";", most recent first. */
export const SCAN_LAYERS_KEY = 'dovazerav.scanLayers';
/** Secure: "on" or "off". */
export const NOTIFICATIONS_KEY = 'dovazerav.notifications';
/** Secure: JSON, the push registration that the server accepted last. */
export const PUSH_REGISTRATION_KEY = 'dovazerav.pushRegistration';
/** Secure: "1" once asked. */
export const INSTALL_PERMISSION_ASKED_KEY = 'dovazerav.installPermissionAsked';
/** Secure: "on" or "off"; nothing while the player has not chosen. */
export const LOW_TIDE_REMINDER_KEY = 'dovazerav.lowTideReminder';
/** Secure: JSON object, the refusals of the walk call and whether it is settled. */
export const WALK_CALL_ASK_KEY = 'dovazerav.walkCallAsk';
/** File: true once shown. */
export const NOTIF_SOFT_ASK_SHOWN_KEY = 'dovazerav.notifSoftAskShown';
/** Secure: JSON, the guest's key pair. Losing it loses the guest's progress. */
export const GUEST_DEVICE_KEY = 'dovazerav.guestDevice';
/** Secure: "guest" or "account"; outlives a sign-out. */
export const SESSION_KIND_KEY = 'dovazerav.sessionKind';
/** File: true once shown. */
export const LOGIN_OFFER_SHOWN_KEY = 'dovazerav.loginOfferShown';
/** File: object, the state of the coach marks. */
export const COACH_STATE_KEY = 'dovazerav.coach';
/** File: number, sweeps in which the player has moved the finger. */
export const SWEEP_COACH_KEY = 'dovazerav.sweepCoach';
/** File: true once shown. */
export const FIFTH_SCAN_COACH_KEY = 'dovazerav.fifthScanCoach';
/** Secure: JSON, the invite on its way and how it ended. */
export const INVITE_LOCAL_KEY = 'dovazerav.invite';
/** Secure: JSON, the gift on its way and the last one settled. */
export const GIFT_LOCAL_KEY = 'dovazerav.gift';
/** Secure: a device id made for an invite on a phone that has no other. */
export const INVITE_DEVICE_ID_KEY = 'dovazerav.inviteDeviceId';
/** File: array of ids, oldest first. */
export const STRONG_SIGNAL_SEEN_KEY = 'dovazerav.strongSignalSeen';
/** File: true once shown. */
export const TRADE_INTRO_KEY = 'dovazerav.tradeIntro';
