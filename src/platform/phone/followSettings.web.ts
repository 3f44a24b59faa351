import { Dimensions } from 'react-native';
import { phoneState, watchPhone } from './phoneState.web';

const settings = () => phoneState.get().settings;

/** While the simulated phone is offline, every request fails immediately, as in flight mode. */
function followConnection(): void {
  const realFetch = window.fetch;
  const offlineFetch: typeof fetch = async (input, options) => {
    // The map loads its icons from data URLs, which need no network.
    if (String(input).startsWith('data:')) return realFetch(input, options);
    throw new TypeError('Network request failed');
  };
  const apply = (online: boolean) => {
    window.fetch = online ? realFetch : offlineFetch;
  };
  if (!settings().online) apply(false);
  watchPhone(() => settings().online, apply);
}

/** react-native-safe-area-context measures the system bars on an element with this style. */
function followInsets(): void {
  const sheet = document.createElement('style');
  const apply = () => {
    const { top, right, bottom, left } = settings().insets;
    const isBare = top + right + bottom + left === 0;
    const padding = `${top}px ${right}px ${bottom}px ${left}px`;
    sheet.textContent = isBare
      ? ''
      : `body > div[style*="safe-area-inset"] { padding: ${padding} !important; }`;
  };
  apply();
  document.head.append(sheet);
  watchPhone(
    () => settings().insets,
    () => {
      apply();
      window.dispatchEvent(new Event('resize'));
    },
  );
}

/** react-native-web has no font scale, so it is added whenever the window's size is measured. */
function followFontScale(): void {
  const apply = (measure: { fontScale: number }) => {
    measure.fontScale = settings().fontScale;
  };
  apply(Dimensions.get('window'));
  Dimensions.addEventListener('change', (measures: { window: { fontScale: number } }) =>
    apply(measures.window),
  );
  watchPhone(
    () => settings().fontScale,
    () => window.visualViewport?.dispatchEvent(new Event('resize')),
  );
}

export function followSettings(): void {
  followConnection();
  followInsets();
  followFontScale();
}
