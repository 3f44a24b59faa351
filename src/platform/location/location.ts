import * as ExpoLocation from 'expo-location';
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
    headingDeg: coords.heading,
    mocked: mocked === true,
  };
}

function permissionOf(answer: ExpoLocation.LocationPermissionResponse): LocationPermission {
  return { status: answer.status, canAskAgain: answer.canAskAgain };
}

export const location: Location = {
  getPermission: async () => permissionOf(await ExpoLocation.getForegroundPermissionsAsync()),
  requestPermission: async () =>
    permissionOf(await ExpoLocation.requestForegroundPermissionsAsync()),
  servicesEnabled: () => ExpoLocation.hasServicesEnabledAsync(),
  enableServices: () => ExpoLocation.enableNetworkProviderAsync(),
  lastKnown: async ({ maxAgeMs, requiredAccuracyM }) => {
    const position = await ExpoLocation.getLastKnownPositionAsync({
      maxAge: maxAgeMs,
      requiredAccuracy: requiredAccuracyM,
    });
    return position && positionOf(position);
  },
  current: async (accuracy) =>
    positionOf(await ExpoLocation.getCurrentPositionAsync({ accuracy: accuracies[accuracy] })),
  watch: async ({ accuracy, distanceM, timeMs }, listener) => {
    const subscription = await ExpoLocation.watchPositionAsync(
      { accuracy: accuracies[accuracy], distanceInterval: distanceM, timeInterval: timeMs },
      (position) => listener(positionOf(position)),
    );
    return () => subscription.remove();
  },
};
