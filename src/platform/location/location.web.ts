import { askPermission } from '../phone/askPermission.web';
import { phoneState, watchPhone } from '../phone/phoneState.web';
import type { PhoneFix } from '../phone/phoneTypes';
import { simulateUrbanGps } from '../phone/receiver.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { DevicePosition, Location, LocationPermission } from './location';
import { metresBetween, offsetByMetres } from './metresBetween';

/** The usual accuracy of a phone outdoors. */
const usualAccuracyM = 5;
/** Timeout of a request for a fresh position, as on a phone. */
const freshMs = 10_000;

const betweenHouses = simulateUrbanGps();
const receivesEveryMs = 1000;
let received = betweenHouses();

function positionOf(fix: PhoneFix): DevicePosition {
  const exact = { eastM: 0, northM: 0, accuracyM: fix.accuracyM ?? usualAccuracyM };
  const reading = (phoneState.get().locationDrifts && received) || exact;
  return {
    ...offsetByMetres(fix, reading),
    accuracyM: reading.accuracyM,
    headingDeg: fix.headingDeg ?? null,
    mocked: fix.mocked === true,
  };
}

/** Calls back each second in which the simulated urban GPS reports a position. */
function followReceiver(heard: () => void): () => void {
  let beat: ReturnType<typeof setInterval> | undefined;
  const receive = () => {
    const said = betweenHouses();
    if (!said) return;
    received = said;
    heard();
  };
  const begin = (drifts: boolean) => {
    clearInterval(beat);
    if (drifts) beat = setInterval(receive, receivesEveryMs);
  };
  const drifts = () => phoneState.get().locationDrifts;
  const stopWatching = watchPhone(drifts, begin);
  begin(drifts());
  return () => {
    stopWatching();
    clearInterval(beat);
  };
}

function permission(): LocationPermission {
  const answer = phoneState.get().locationPermission;
  if (answer === 'granted' || answer === 'approximate')
    return { status: answer, canAskAgain: true };
  if (answer === 'prompt') return { status: 'undetermined', canAskAgain: true };
  return { status: 'denied', canAskAgain: answer === 'denied' };
}

/** Returns null while location is switched off or not allowed. */
function allowedNow(): 'granted' | 'approximate' | null {
  const { locationPermission, locationServices } = phoneState.get();
  if (!locationServices) return null;
  return locationPermission === 'granted' || locationPermission === 'approximate'
    ? locationPermission
    : null;
}
const canLocate = () => allowedNow() !== null && phoneState.get().locationSignal;

/** An approximate position is the centre of a square of about two kilometres. */
const squareDegrees = 0.02;
const middleOf = (degrees: number) => (Math.floor(degrees / squareDegrees) + 0.5) * squareDegrees;

function fixNow(): DevicePosition {
  const allowed = allowedNow();
  if (!allowed) throw new Error('Current location is unavailable');
  const position = positionOf(phoneState.get().fix);
  if (allowed === 'granted') return position;
  const { lat, lng } = position;
  return { ...position, lat: middleOf(lat), lng: middleOf(lng), accuracyM: 2000, headingDeg: null };
}

/** Resolves when the simulated GPS signal returns; rejects after a timeout. */
const signalBack = () =>
  new Promise<void>((resolve, reject) => {
    const end = (settle: () => void) => {
      clearTimeout(patience);
      stopWatching();
      settle();
    };
    const patience = setTimeout(
      () => end(() => reject(new Error('No fresh position available'))),
      freshMs,
    );
    const stopWatching = watchPhone(canLocate, (can) => can && end(resolve));
  });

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
    const { choice } = showSystemDialog({ title, buttons });
    if ((await choice) === 1) phoneState.set({ locationServices: true });
  },
  watchSwitches: (listener) => watchPhone(allowedNow, listener),
  lastKnown: async ({ requiredAccuracyM = Number.POSITIVE_INFINITY }) => {
    if (!canLocate()) return null;
    const position = fixNow();
    return (position.accuracyM ?? 0) <= requiredAccuracyM ? position : null;
  },
  current: async () => {
    if (allowedNow() && !canLocate()) await signalBack();
    return fixNow();
  },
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
      if (last && metresBetween(last, fixNow()) < distanceM) return;
      timer = setTimeout(tell, Math.max(0, lastAt + timeMs - performance.now()));
    };
    const stopWatching = phoneState.subscribe(check);
    const stopReceiving = followReceiver(check);
    check();
    return () => {
      stopWatching();
      stopReceiving();
      clearTimeout(timer);
    };
  },
};
