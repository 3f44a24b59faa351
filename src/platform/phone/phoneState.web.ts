import { phoneStorage } from './phoneStorage.web';
import type {
  OpenedAddress,
  PhoneFix,
  PhonePermission,
  PhonePush,
  PhoneSettings,
  PhoneStart,
  PlayedHaptic,
  PlayedSound,
  SharedItem,
  ShownAlert,
  ShownNotification,
} from './phoneTypes';

/** The part of the phone that outlives a reload. */
type KeptState = {
  fix: PhoneFix;
  locationPermission: PhonePermission;
  locationServices: boolean;
  notificationPermission: PhonePermission;
  settings: PhoneSettings;
};

type State = KeptState & {
  /** The player has left the app for another one. */
  away: boolean;
};

declare global {
  interface Window {
    phoneStart?: PhoneStart;
  }
}

/** Lyme Regis: any town would do, but here the beach is full of ammonites. */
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

function firstState(): State {
  const kept = readKept();
  const start = globalThis.window?.phoneStart ?? {};
  return {
    away: false,
    fix: start.location?.fix ?? kept.fix ?? home,
    locationPermission: start.location?.permission ?? kept.locationPermission ?? 'prompt',
    locationServices: start.location?.services ?? kept.locationServices ?? true,
    notificationPermission:
      start.notifications?.permission ?? kept.notificationPermission ?? 'prompt',
    settings: {
      reduceMotion: matches('(prefers-reduced-motion: reduce)'),
      fontScale: 1,
      language: globalThis.navigator?.language ?? 'en',
      screenReader: false,
      online: true,
      insets: { top: 0, right: 0, bottom: 0, left: 0 },
      ...kept.settings,
      ...start.settings,
    },
  };
}

function matches(query: string): boolean {
  return globalThis.matchMedia?.(query).matches ?? false;
}

let state = firstState();
const listeners = new Set<() => void>();

function tell(): void {
  for (const listener of [...listeners]) listener();
}

/** One object that all browser twins share. Every change is told to all who subscribed. */
export const phoneState = {
  get: (): Readonly<State> => state,
  set: (changes: Partial<State>): void => {
    state = { ...state, ...changes };
    try {
      storage.set(stateKey, JSON.stringify(state));
    } catch {
      // A full storage costs only what the phone remembers after a reload.
    }
    tell();
  },
  subscribe: (listener: () => void): (() => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/** What the app did, newest last. */
export const phoneRecords = {
  notifications: [] as ShownNotification[],
  sounds: [] as PlayedSound[],
  haptics: [] as PlayedHaptic[],
  shared: [] as SharedItem[],
  opened: [] as OpenedAddress[],
  alerts: [] as ShownAlert[],
};

type Records = typeof phoneRecords;
const recordsKept = 200;

export function record<Kind extends keyof Records>(
  kind: Kind,
  entry: Omit<Records[Kind][number], 'at'>,
): void {
  const list = phoneRecords[kind] as unknown[];
  list.push({ at: Date.now(), ...entry });
  if (list.length > recordsKept) list.shift();
  tell();
}

/** Follows one value of the phone: the listener is called only when that value changes. */
export function watchPhone<Value>(read: () => Value, listener: (value: Value) => void): () => void {
  let last = read();
  return phoneState.subscribe(() => {
    const value = read();
    if (Object.is(value, last)) return;
    last = value;
    listener(value);
  });
}

/** What the phone tells the app; the notifications' twin puts its own functions here. */
export const phoneEvents = {
  tapNotification: (_data: Record<string, unknown>): void => {},
  receivePush: (_push: PhonePush): void => {},
};
