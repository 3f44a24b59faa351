import { requireOptionalNativeModule } from 'expo';
import {
  Location as ExpoLocation,
  LocationAccuracy,
  type LocationPermissionResponse,
  LocationProfile,
  type Position,
  PositionWatchHandle,
} from 'expo-location/next';
import { AppState } from 'react-native';
import { correctDismissals } from '../permissions/dismissedDialogs';
import { metresBetween } from './metresBetween';

export type LocationPermission = {
  /** "approximate": the app only receives the player's area, some kilometres wide. */
  status: 'granted' | 'approximate' | 'denied' | 'undetermined';
  /** False if the player can change this only in the system settings. */
  canAskAgain: boolean;
};

export type DevicePosition = {
  lat: number;
  lng: number;
  /** Horizontal accuracy; null if unknown. */
  accuracyM: number | null;
  /** Direction of travel, clockwise from north; null if unknown. */
  headingDeg: number | null;
  /** The position comes from a mock location provider. */
  mocked: boolean;
};

/** Every call may reject. */
export type Location = {
  getPermission(): Promise<LocationPermission>;
  /** Shows the system's permission dialog, if Android still allows it. */
  requestPermission(): Promise<LocationPermission>;
  servicesEnabled(): Promise<boolean>;
  /**
   * Shows the system's dialog for turning location on, or the location settings on a phone without
   * Google's services. Resolves whatever the player chooses.
   */
  enableServices(): Promise<void>;
  /**
   * Called when the permission or the location switch may have changed while the app was open.
   * Returns the unsubscribe function.
   */
  watchSwitches(listener: () => void): () => void;
  /** The system's cached position, or null if it is too old or too inaccurate. */
  lastKnown(limits: {
    maxAgeMs: number;
    requiredAccuracyM?: number;
  }): Promise<DevicePosition | null>;
  /**
   * Requests a fresh position with the best accuracy. "roughly" is accurate to a city block, and
   * faster indoors.
   */
  current(how?: 'roughly'): Promise<DevicePosition>;
  /**
   * Resolves to the function that stops the watch, once it has started. The watch may never report
   * a position.
   */
  watch(
    options: { distanceM: number; timeMs: number },
    listener: (position: DevicePosition) => void,
  ): Promise<() => void>;
};

/** Timeout of a request for a fresh position. */
const freshS = 10;

/** The app's own native module (`modules/phone`). */
type PreciseLocation = { getPermissionAsync(): Promise<{ canAskAgain: boolean }> };

/** After an approximate location was allowed, Android can still ask for the precise one. */
async function canAskForPrecise(): Promise<boolean> {
  const precise = requireOptionalNativeModule<PreciseLocation>('PreciseLocation');
  return (await precise?.getPermissionAsync())?.canAskAgain ?? false;
}

async function permissionOf(answer: LocationPermissionResponse): Promise<LocationPermission> {
  if (answer.accuracy !== LocationAccuracy.REDUCED) return answer;
  return { status: 'approximate', canAskAgain: await canAskForPrecise() };
}

function positionOf({ coordinates, ...rest }: Position): DevicePosition {
  return {
    lat: coordinates.latitude,
    lng: coordinates.longitude,
    accuracyM: rest.horizontalAccuracy,
    headingDeg: rest.heading,
    mocked: rest.mocked,
  };
}

/** While the player does not move, only a more accurate position is reported. */
function isNews(position: DevicePosition, last: DevicePosition, distanceM: number): boolean {
  const surer = (position.accuracyM ?? 0) < (last.accuracyM ?? 0);
  return surer || metresBetween(position, last) >= distanceM;
}

/**
 * Returns null if the position is only the cached one, which the library returns after a timeout.
 * Compares the two timestamps with each other: satellite time may be hours away from the device
 * clock.
 */
async function freshPosition(profile: LocationProfile): Promise<Position | null> {
  const cached = await ExpoLocation.getPosition({ timeout: 0 });
  const found = await ExpoLocation.getPosition({ timeout: freshS, profile });
  return found?.timestamp === cached?.timestamp ? null : found;
}

/** Uses Google's location services, or Android's own provider on phones without them. */
export const location: Location = {
  ...correctDismissals('android.permission.ACCESS_FINE_LOCATION', {
    get: async () => permissionOf(await ExpoLocation.getForegroundPermissions()),
    request: async () => permissionOf(await ExpoLocation.requestForegroundPermissions()),
  }),
  servicesEnabled: async () => ExpoLocation.hasLocationServicesEnabled(),
  enableServices: async () => {
    await ExpoLocation.enableLocationServices();
  },
  watchSwitches: (listener) => {
    // The player switches location in the notification shade. The app regains focus when the shade
    // closes.
    const subscription = AppState.addEventListener('focus', listener);
    return () => subscription.remove();
  },
  lastKnown: async ({ maxAgeMs, requiredAccuracyM = Number.POSITIVE_INFINITY }) => {
    const cached = await ExpoLocation.getPosition({ timeout: 0 });
    // If the device clock is behind, the timestamp of an old position may be in the future.
    if (!cached || Math.abs(Date.now() - cached.timestamp) > maxAgeMs) return null;
    const position = positionOf(cached);
    return (position.accuracyM ?? 0) <= requiredAccuracyM ? position : null;
  },
  current: async (how) => {
    const profile = how === 'roughly' ? LocationProfile.DEFAULT : LocationProfile.FITNESS;
    const position = await freshPosition(profile);
    if (!position) throw new Error('No fresh position available');
    return positionOf(position);
  },
  watch: async ({ distanceM, timeMs }, listener) => {
    const watch = new PositionWatchHandle(LocationProfile.FITNESS);
    // Only sets the interval: the library requests positions once there is a listener.
    watch.withInterval(timeMs / 1000).restart();
    let last: DevicePosition | null = null;
    watch.addListener((update) => {
      const position = positionOf(update);
      if (last && !isNews(position, last, distanceM)) return;
      last = position;
      listener(position);
    });
    return () => watch.dispose();
  },
};
