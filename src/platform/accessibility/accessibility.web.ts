import { phoneState, watchPhone } from '../phone/phoneState.web';
import type { Accessibility } from './accessibilityTypes';

const settings = () => phoneState.get().settings;

/** Real screen readers of the browser speak what appears in here. */
let spoken: HTMLElement | null = null;

function announce(text: string): void {
  if (!spoken) {
    spoken = document.createElement('div');
    spoken.setAttribute('aria-live', 'polite');
    spoken.style.cssText =
      'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
    document.body.append(spoken);
  }
  spoken.textContent = text;
}

export const accessibility: Accessibility = {
  isReduceMotionOn: async () => settings().reduceMotion,
  subscribeReduceMotion: (listener) => watchPhone(() => settings().reduceMotion, listener),
  isScreenReaderOn: async () => settings().screenReader,
  subscribeScreenReader: (listener) => watchPhone(() => settings().screenReader, listener),
  announce,
  setLanguage: (code) => {
    document.documentElement.lang = code;
  },
};
