import { languageOf } from '@/contract/languages';
import { phoneStorage } from './phoneStorage.web';
import type {
  LocationAnswer,
  OpenedAddress,
  PhoneFix,
  PhoneInsets,
  PhonePermission,
  PhonePush,
  PhoneSettings,
  PhoneStart,
  PlayedHaptic,
  PlayedSound,
  SecureStoreState,
  SharedItem,
  ShownAlert,
  ShownNotification,
  SpokenText,
} from './phoneTypes';

type State = {
  fix: PhoneFix;
  locationPermission: LocationAnswer;
  locationServices: boolean;
  locationSignal: boolean;
  locationDrifts: boolean;
  notificationPermission: PhonePermission;
  settings: PhoneSettings;
  secureStore: SecureStoreState;
  /** The app store's install referrer; null if the app did not come from a store. */
  installReferrer: string | null;
  /** The player has switched to another app. */
  away: boolean;
};

/**
 * The part of the state that persists across reloads. Settings are included only if they were
 * changed.
 */
type KeptState = Omit<State, 'settings' | 'away'> & { settings: Partial<PhoneSettings> };

declare global {
  interface Window {
    phoneStart?: PhoneStart;
  }
}

/** Lyme Regis. Any town would do, but this beach is full of ammonites. */
const home: PhoneFix = { lat: 50.7252, lng: -2.9366, accuracyM: 6 };

const storage = phoneStorage('phone');
const stateKey = 'state';

function readKept(): Partial<KeptState> {
  try {
    const kept: unknown = JSON.parse(storage.get(stateKey) ?? '{}');
    return typeof kept === 'object' && kept !== null ? kept : {};
  } catch {
    return {};
  }
}

const kept = readKept();
const start = globalThis.window?.phoneStart ?? {};
let changedSettings: Partial<PhoneSettings> = { ...kept.settings, ...start.settings };

/** In a large window, the app is inside a frame, and the simulated system bars cover its edges. */
export const isFramed = globalThis.window?.name === 'phone-frame';
const barInsets: PhoneInsets = isFramed
  ? { top: 32, right: 0, bottom: 20, left: 0 }
  : { top: 0, right: 0, bottom: 0, left: 0 };

const matches = (query: string) => globalThis.matchMedia?.(query).matches ?? false;

let state: State = {
  fix: start.location?.fix ?? kept.fix ?? home,
  locationPermission: start.location?.permission ?? kept.locationPermission ?? 'prompt',
  locationServices: start.location?.services ?? kept.locationServices ?? true,
  locationSignal: start.location?.signal ?? kept.locationSignal ?? true,
  locationDrifts: start.location?.drifts ?? kept.locationDrifts ?? false,
  notificationPermission:
    start.notifications?.permission ?? kept.notificationPermission ?? 'prompt',
  settings: {
    reduceMotion: matches('(prefers-reduced-motion: reduce)'),
    fontScale: 1,
    // A phone has one language, a browser a list. With "de, en", the game starts in English.
    language:
      globalThis.navigator?.languages?.find((tag) => languageOf(tag)) ??
      globalThis.navigator?.language ??
      'en',
    screenReader: false,
    timeToActMs: 0,
    online: true,
    keyboardPx: 0,
    insets: barInsets,
    ...changedSettings,
  },
  secureStore: start.secureStore ?? kept.secureStore ?? 'works',
  installReferrer: start.installReferrer ?? kept.installReferrer ?? null,
  away: false,
};

const listeners = new Set<() => void>();
let version = 0;

function tell(): void {
  version += 1;
  for (const listener of [...listeners]) listener();
}

function keep(): void {
  const { settings: _all, away: _away, ...rest } = state;
  // The insets depend on the window, not on the phone.
  const { insets: _insets, ...settings } = changedSettings;
  try {
    storage.set(stateKey, JSON.stringify({ ...rest, settings } satisfies KeptState));
  } catch {
    // Storage is full: the phone's state is lost on reload.
  }
}

/** State of the simulated phone, shared by the web versions of all native modules. */
export const phoneState = {
  get: (): Readonly<State> => state,
  set: (changes: Partial<Omit<State, 'settings'>>): void => {
    state = { ...state, ...changes };
    keep();
    tell();
  },
  changeSettings: (changes: Partial<PhoneSettings>): void => {
    changedSettings = { ...changedSettings, ...changes };
    state = { ...state, settings: { ...state.settings, ...changes } };
    keep();
    tell();
  },
  subscribe: (listener: () => void): (() => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  /** Increases with every change, including those of `phoneRecords`. */
  version: (): number => version,
};

/** The app's calls to native modules, newest last. */
export const phoneRecords = {
  notifications: [] as ShownNotification[],
  sounds: [] as PlayedSound[],
  haptics: [] as PlayedHaptic[],
  shared: [] as SharedItem[],
  opened: [] as OpenedAddress[],
  alerts: [] as ShownAlert[],
  spoken: [] as SpokenText[],
};

type Records = typeof phoneRecords;
const recordsKept = 200;

export function logPhoneEvent<Kind extends keyof Records>(
  kind: Kind,
  entry: Omit<Records[Kind][number], 'at'>,
): void {
  const list = phoneRecords[kind] as unknown[];
  list.push({ at: Date.now(), ...entry });
  if (list.length > recordsKept) list.shift();
  tell();
}

/** Calls the listener only when the selected value changes. */
export function watchPhone<Value>(read: () => Value, listener: (value: Value) => void): () => void {
  let last = read();
  return phoneState.subscribe(() => {
    const value = read();
    if (Object.is(value, last)) return;
    last = value;
    listener(value);
  });
}

/**
 * Events from the phone to the app. The web version of the notifications module sets its functions
 * here.
 */
export const phoneEvents = {
  tapNotification: (_data: Record<string, unknown>): void => {},
  receivePush: (_push: PhonePush): void => {},
};
