import { askPermission } from '../phone/askPermission.web';
import { phoneState, watchPhone } from '../phone/phoneState.web';
import type { PhoneFix } from '../phone/phoneTypes';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { DevicePosition, Location, LocationPermission } from './locationTypes';

/** What a phone under the open sky reports. */
const usualAccuracyM = 5;

function positionOf(fix: PhoneFix): DevicePosition {
  return {
    lat: fix.lat,
    lng: fix.lng,
    accuracyM: fix.accuracyM ?? usualAccuracyM,
    headingDeg: fix.headingDeg ?? null,
    mocked: fix.mocked === true,
  };
}

function permission(): LocationPermission {
  const answer = phoneState.get().locationPermission;
  if (answer === 'granted') return { status: 'granted', canAskAgain: true };
  if (answer === 'prompt') return { status: 'undetermined', canAskAgain: true };
  return { status: 'denied', canAskAgain: answer === 'denied' };
}

/** The phone locates only with both switches on, and only for an app that is open. */
function canLocate(): boolean {
  const { locationPermission, locationServices } = phoneState.get();
  return locationPermission === 'granted' && locationServices;
}

function fixNow(): DevicePosition {
  if (!canLocate()) throw new Error('Current location is unavailable');
  return positionOf(phoneState.get().fix);
}

const degreeM = 111_320;
function metresBetween(a: DevicePosition, b: DevicePosition): number {
  const east = (b.lng - a.lng) * Math.cos((a.lat * Math.PI) / 180);
  return Math.hypot(east, b.lat - a.lat) * degreeM;
}

export const location: Location = {
  getPermission: async () => permission(),
  requestPermission: async () => {
    await askPermission('locationPermission');
    return permission();
  },
  servicesEnabled: async () => phoneState.get().locationServices,
  enableServices: async () => {
    if (phoneState.get().locationServices) return;
    const title = systemWord('serviceQuestion');
    const buttons = [systemWord('cancel'), systemWord('ok')];
    if ((await showSystemDialog({ title, buttons }).choice) !== 1) {
      throw new Error('Location services stay off');
    }
    phoneState.set({ locationServices: true });
  },
  watchSwitches: (listener) => watchPhone(canLocate, listener),
  lastKnown: async ({ requiredAccuracyM = Number.POSITIVE_INFINITY }) => {
    if (!canLocate()) return null;
    const position = fixNow();
    return (position.accuracyM ?? 0) <= requiredAccuracyM ? position : null;
  },
  current: async () => fixNow(),
  watch: async ({ distanceM, timeMs }, listener) => {
    fixNow();
    let last: DevicePosition | null = null;
    let lastAt = Number.NEGATIVE_INFINITY;
    let timer: ReturnType<typeof setTimeout> | undefined;

    const tell = () => {
      timer = undefined;
      if (!canLocate() || phoneState.get().away) return;
      last = fixNow();
      lastAt = performance.now();
      listener(last);
    };
    const check = () => {
      if (timer !== undefined || !canLocate() || phoneState.get().away) return;
      if (last && metresBetween(last, positionOf(phoneState.get().fix)) < distanceM) return;
      timer = setTimeout(tell, Math.max(0, lastAt + timeMs - performance.now()));
    };
    const stopWatching = phoneState.subscribe(check);
    check();
    return () => {
      stopWatching();
      clearTimeout(timer);
    };
  },
};
