import type { Component } from 'react';
import { Image, NativeModules } from 'react-native';

/**
 * Replaces the native modules with those of a simulated Android phone. Import it before anything
 * else. The app's own native files and the libraries' JavaScript run unchanged.
 */

/** The only parts of `Intl` that Hermes has. */
const { Collator, DateTimeFormat, NumberFormat } = Intl;
globalThis.Intl = { Collator, DateTimeFormat, NumberFormat } as unknown as typeof Intl;

const permitted = async () => ({ status: 'granted', granted: true, canAskAgain: true });
const events = { addListener: () => ({ remove: () => {} }), removeListeners: () => {} };

/** Set by tests to make the secure store fail. */
export const storeTroubles = { keyStoreFails: false, diskIsFull: false };
const texts = new Map<string, string>();
function readText(key: string): string | null {
  // `SecureStoreModule.kt` treats a failing key store as a missing key, and deletes the entry.
  if (storeTroubles.keyStoreFails) texts.delete(key);
  return texts.get(key) ?? null;
}
const writeText = (text: string, key: string) => {
  if (!storeTroubles.diskIsFull) texts.set(key, text);
};
const secureStore = {
  getValueWithKeySync: readText,
  getValueWithKeyAsync: async (key: string) => readText(key),
  setValueWithKeySync: writeText,
  setValueWithKeyAsync: async (text: string, key: string) => writeText(text, key),
  deleteValueWithKeyAsync: async (key: string) => void texts.delete(key),
};
const throwIf = (trouble: keyof typeof storeTroubles) => {
  if (storeTroubles[trouble]) throw new Error(trouble);
};
const secureStoreCheck = {
  beforeUse: () => throwIf('keyStoreFails'),
  beforeUseAsync: async () => throwIf('keyStoreFails'),
  afterWrite: () => throwIf('diskIsFull'),
  afterWriteAsync: async () => throwIf('diskIsFull'),
};

/** The simulated phone's location. Tests change it. */
export const whereabouts = {
  /** The current permission, and the player's choice in the next permission dialog. */
  accuracy: 'notGranted' as LocationAccuracy,
  nextAnswer: 'full' as LocationAccuracy,
  at: { latitude: 50.7252, longitude: -2.9366 },
  /** Requests never return a position. */
  silent: false,
  /** Only the cached position is available. */
  indoors: false,
  /** Device clock minus satellite time, which positions contain. */
  clockAheadMs: 0,
};
type LocationAccuracy = 'full' | 'reduced' | 'notGranted';

const locationPermission = async () => ({
  status: whereabouts.accuracy === 'notGranted' ? 'undetermined' : 'granted',
  accuracy: whereabouts.accuracy,
  canAskAgain: true,
});
let cached: ReturnType<typeof newPosition> | null = null;
const newPosition = () => ({
  coordinates: whereabouts.at,
  horizontalAccuracy: whereabouts.accuracy === 'full' ? 8 : 2000,
  heading: null,
  mocked: false,
  timestamp: Date.now() - whereabouts.clockAheadMs,
});
function position() {
  const before = cached?.timestamp;
  cached = newPosition();
  // Every position has a different timestamp.
  if (cached.timestamp === before) cached.timestamp += 1;
  return cached;
}
async function getPosition({ timeout = 30 }) {
  if (whereabouts.silent) return null;
  return timeout > 0 && !whereabouts.indoors ? position() : cached;
}
const location = {
  getForegroundPermissions: locationPermission,
  requestForegroundPermissions: async () => {
    whereabouts.accuracy = whereabouts.nextAnswer;
    return locationPermission();
  },
  hasLocationServicesEnabled: () => true,
  getPosition,
  watchPosition: () => ({
    withInterval: () => {},
    restart: () => true,
    addListener: (_event: string, listener: (update: object) => void) => {
      if (!whereabouts.silent) listener({ data: position(), error: null });
    },
    removeAllListeners: () => {},
    release: () => {},
  }),
};

/** Files of all sounds that the app has loaded. */
export const loadedSounds: string[] = [];
const shortSounds = {
  load: (_id: number, file: string) => void loadedSounds.push(file),
  restart: () => {},
  resume: () => {},
  stop: () => {},
  setVolume: () => {},
};

/** Haptic feedback that was played, newest last. This phone is older than Android 14. */
export const playedHaptics: string[] = [];
const haptics = {
  impactAsync: async (style: string) => void playedHaptics.push(style),
  selectionAsync: async () => void playedHaptics.push('selection'),
  notificationAsync: async (kind: string) => void playedHaptics.push(kind),
  performHapticsAsync: async (kind: string) => {
    if (kind === 'clock-tick') return void playedHaptics.push(kind);
    throw new Error(`This device doesn't support the selected haptic type: ${kind}`);
  },
};

/** Counts all data that the native map's sources receive. */
export const mapText = { characters: 0 };
type SourceProps = { data?: string };
type View = new (
  props: SourceProps,
) => Component<SourceProps> & {
  setNativeProps: (props: SourceProps) => void;
};
const views: {
  get: (name: string, config: unknown) => View;
  // biome-ignore lint/suspicious/noReactNativeDeepImports: React Native creates all native views here
} = require('react-native/Libraries/NativeComponent/NativeComponentRegistry');
const usualView = views.get;

/**
 * The last data that each source received by `setNativeProps`. When one child of the map changes,
 * React Native clones its siblings too, and a clone resends such props to the native view
 * (`ShadowNode::clone`).
 */
const resent = new Map<object, string>();
function receive(source: object, data = ''): void {
  mapText.characters += data.length;
  for (const [sibling, text] of resent) if (sibling !== source) mapText.characters += text.length;
}

views.get = (name, config) => {
  const Usual = usualView(name, config);
  if (name !== 'MLRNGeoJSONSource') return Usual;
  return class extends Usual {
    componentDidMount() {
      receive(this, this.props.data);
    }
    componentDidUpdate({ data }: SourceProps) {
      if (data !== this.props.data) receive(this, this.props.data);
    }
    componentWillUnmount() {
      resent.delete(this);
    }
    setNativeProps = ({ data = '' }: SourceProps) => {
      resent.set(this, data);
      receive(this, data);
    };
  };
};

const notifications = {
  ...events,
  getPermissionsAsync: permitted,
  requestPermissionsAsync: permitted,
};

const expoModules: Record<string, object | null> = {
  // Not Expo Go, but a standalone app.
  ExpoGo: null,
  ExpoSecureStore: secureStore,
  SecureStoreCheck: secureStoreCheck,
  LocationModuleNext: location,
  PreciseLocation: { getPermissionAsync: permitted },
  ShortSounds: shortSounds,
  ExpoClipboard: { setStringAsync: async () => true },
  ExpoHaptics: haptics,
  MediaHaptics: null,
  ExpoNetwork: { ...events, getNetworkStateAsync: async () => ({ isConnected: true }) },
  ExpoNotificationPermissionsModule: notifications,
  ExpoNotificationChannelManager: notifications,
  ExpoNotificationChannelGroupManager: notifications,
  ExpoNotificationCategoriesModule: notifications,
  ExpoNotificationPresenter: notifications,
  ExpoNotificationScheduler: notifications,
  ExpoNotificationsEmitter: notifications,
  ExpoNotificationsHandlerModule: notifications,
  ExpoBackgroundNotificationTasksModule: notifications,
  ExpoBadgeModule: notifications,
  ExpoPushTokenManager: notifications,
};

type Find = (name: string) => object | null;
const core: {
  requireNativeModule: Find;
  requireOptionalNativeModule: Find;
} = require('expo-modules-core');
const usual = core.requireOptionalNativeModule;
core.requireOptionalNativeModule = (name) =>
  name in expoModules ? expoModules[name]! : usual(name);
core.requireNativeModule = (name) => {
  const found = core.requireOptionalNativeModule(name);
  if (!found) throw new Error(`Cannot find native module '${name}'`);
  return found;
};

const mapModule = { onLog: events.addListener };
Object.assign(NativeModules, {
  RNGoogleSignin: { getConstants: () => ({}) },
  RNShare: { getConstants: () => ({}) },
  MLRNCameraModule: mapModule,
  MLRNGeoJSONSourceModule: mapModule,
  MLRNImagesModule: mapModule,
  MLRNLocationModule: mapModule,
  MLRNLogModule: mapModule,
  MLRNMapViewModule: mapModule,
  MLRNNetworkModule: { setConnected: () => {} },
  MLRNOfflineModule: mapModule,
  MLRNStaticMapModule: mapModule,
  MLRNTransformRequestModule: mapModule,
  MLRNVectorSourceModule: mapModule,
});

Object.assign(Image, { prefetch: async () => true });
