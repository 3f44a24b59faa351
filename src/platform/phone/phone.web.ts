import { followSettings } from './followSettings.web';
import { showHomeScreen } from './homeScreen.web';
import { isFramed, phoneEvents, phoneRecords, phoneState, watchPhone } from './phoneState.web';
import { phoneName } from './phoneStorage.web';
import type { Phone } from './phoneTypes';
import { walkWithArrowKeys } from './walking.web';

declare global {
  interface Window {
    phone?: Phone;
  }
}

type State = ReturnType<typeof phoneState.get>;

/** A function that sets this value if one is given, and returns the current one. */
const control =
  <Key extends keyof State>(key: Key) =>
  (value?: State[Key]): State[Key] => {
    if (value !== undefined) phoneState.set({ [key]: value });
    return phoneState.get()[key];
  };

export const phone: Phone = {
  name: phoneName,
  location: {
    set: (fix) => phoneState.set({ fix }),
    current: () => phoneState.get().fix,
    permission: control('locationPermission'),
    services: control('locationServices'),
    signal: control('locationSignal'),
    drifts: control('locationDrifts'),
  },
  notifications: {
    permission: control('notificationPermission'),
    shown: phoneRecords.notifications,
    tap: (data) => phoneEvents.tapNotification(data),
    receive: (push) => phoneEvents.receivePush(push),
  },
  secureStore: control('secureStore'),
  sounds: phoneRecords.sounds,
  haptics: phoneRecords.haptics,
  shared: phoneRecords.shared,
  opened: phoneRecords.opened,
  alerts: phoneRecords.alerts,
  spoken: phoneRecords.spoken,
  back: () => {
    // Open dialogs close on Escape, and so does the app's back handling in a browser.
    const key = { key: 'Escape', code: 'Escape', bubbles: true, cancelable: true };
    for (const event of ['keydown', 'keyup']) document.dispatchEvent(new KeyboardEvent(event, key));
  },
  activity: (state) => phoneState.set({ away: state === 'background' }),
  settings: (changes) => {
    if (changes) phoneState.changeSettings(changes);
    return phoneState.get().settings;
  },
  subscribe: phoneState.subscribe,
};

if (typeof document !== 'undefined') {
  window.phone = phone;
  followSettings();
  walkWithArrowKeys(window);
  watchPhone(
    () => phoneState.get().away,
    (away) => showHomeScreen(away),
  );
  if (isFramed) {
    window.parent.phone = phone;
    // Load the panel after the app's first render.
    setTimeout(() => import('../frame/showPanel.web').then((panel) => panel.showPanel()), 0);
  }
}
