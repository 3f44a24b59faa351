import { NativeModules } from 'react-native';

/**
 * Imported before anything else, this stands where an Android phone has the native side of the app's
 * libraries. The app's own native files and the libraries' code run as they are.
 */

const standsAt = { latitude: 50.7252, longitude: -2.9366, accuracy: 8, heading: 0 };

const permitted = async () => ({ status: 'granted', granted: true, canAskAgain: true });
const events = { addListener: () => ({ remove: () => {} }), removeListeners: () => {} };

const texts = new Map<string, string>();
const readText = (key: string) => texts.get(key) ?? null;
const writeText = (text: string, key: string) => void texts.set(key, text);
const secureStore = {
  getValueWithKeySync: readText,
  getValueWithKeyAsync: async (key: string) => readText(key),
  setValueWithKeySync: writeText,
  setValueWithKeyAsync: async (text: string, key: string) => writeText(text, key),
  deleteValueWithKeyAsync: async (key: string) => void texts.delete(key),
};

const position = async () => ({ coords: standsAt, timestamp: Date.now(), mocked: false });
const location = {
  ...events,
  getForegroundPermissionsAsync: permitted,
  requestForegroundPermissionsAsync: permitted,
  hasServicesEnabledAsync: async () => true,
  getLastKnownPositionAsync: position,
  getCurrentPositionAsync: position,
  watchPositionImplAsync: async () => {},
  removeWatchAsync: async () => {},
};

/** The file of every sound that the app has loaded. */
export const loadedSounds: string[] = [];
const shortSounds = {
  load: (_id: number, file: string) => void loadedSounds.push(file),
  restart: () => {},
  resume: () => {},
  stop: () => {},
  setVolume: () => {},
};

const notifications = {
  ...events,
  getPermissionsAsync: permitted,
  requestPermissionsAsync: permitted,
};

const expoModules: Record<string, object | null> = {
  // Not the development shell: an app of its own.
  ExpoGo: null,
  ExpoSecureStore: secureStore,
  ExpoLocation: location,
  LocationModuleNext: class {},
  ShortSounds: shortSounds,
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
  MLRNCameraModule: mapModule,
  MLRNGeoJSONSourceModule: mapModule,
  MLRNImagesModule: mapModule,
  MLRNLocationModule: mapModule,
  MLRNLogModule: mapModule,
  MLRNMapViewModule: mapModule,
  MLRNNetworkModule: mapModule,
  MLRNOfflineModule: mapModule,
  MLRNStaticMapModule: mapModule,
  MLRNTransformRequestModule: mapModule,
  MLRNVectorSourceModule: mapModule,
});
