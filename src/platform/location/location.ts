import * as ExpoLocation from 'expo-location';
import { AppState } from 'react-native';
import type {
  DevicePosition,
  Location,
  LocationAccuracy,
  LocationPermission,
} from './locationTypes';

const accuracies: Record<LocationAccuracy, ExpoLocation.LocationAccuracy> = {
  high: ExpoLocation.LocationAccuracy.High,
  balanced: ExpoLocation.LocationAccuracy.Balanced,
};

function positionOf({ coords, mocked }: ExpoLocation.LocationObject): DevicePosition {
  return {
    lat: coords.latitude,
    lng: coords.longitude,
    accuracyM: coords.accuracy,
    // Android gives 0 where it knows no direction.
    headingDeg: coords.heading || null,
    mocked: mocked === true,
  };
}

function permissionOf(answer: ExpoLocation.LocationPermissionResponse): LocationPermission {
  return { status: answer.status, canAskAgain: answer.canAskAgain };
}

const requestOf = (accuracy: LocationAccuracy) => ({
  accuracy: accuracies[accuracy],
  // Android would ask to switch location on, again at every attempt. The app has a key for that.
  mayShowUserSettingsDialog: false,
});

export const location: Location = {
  getPermission: async () => permissionOf(await ExpoLocation.getForegroundPermissionsAsync()),
  requestPermission: async () =>
    permissionOf(await ExpoLocation.requestForegroundPermissionsAsync()),
  servicesEnabled: () => ExpoLocation.hasServicesEnabledAsync(),
  enableServices: () => ExpoLocation.enableNetworkProviderAsync(),
  watchSwitches: (listener) => {
    // Location is switched in the notification shade; the focus comes back when that closes.
    const subscription = AppState.addEventListener('focus', listener);
    return () => subscription.remove();
  },
  lastKnown: async ({ maxAgeMs, requiredAccuracyM }) => {
    const position = await ExpoLocation.getLastKnownPositionAsync({
      maxAge: maxAgeMs,
      requiredAccuracy: requiredAccuracyM,
    });
    return position && positionOf(position);
  },
  current: async (accuracy) =>
    positionOf(await ExpoLocation.getCurrentPositionAsync(requestOf(accuracy))),
  watch: async ({ accuracy, distanceM, timeMs }, listener) => {
    const subscription = await ExpoLocation.watchPositionAsync(
      { ...requestOf(accuracy), distanceInterval: distanceM, timeInterval: timeMs },
      (position) => listener(positionOf(position)),
    );
    return () => subscription.remove();
  },
};
