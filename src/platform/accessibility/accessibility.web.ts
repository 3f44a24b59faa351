import type { HostInstance } from 'react-native';
import { phoneState, watchPhone } from '../phone/phoneState.web';
import type { Accessibility } from './accessibility';
import { followTabKey } from './tabKey.web';

if (typeof document !== 'undefined') followTabKey();

const settings = () => phoneState.get().settings;

export const accessibility: Accessibility = {
  isReduceMotionOn: async () => settings().reduceMotion,
  subscribeReduceMotion: (listener) => watchPhone(() => settings().reduceMotion, listener),
  isScreenReaderOn: async () => settings().screenReader,
  subscribeScreenReader: (listener) => watchPhone(() => settings().screenReader, listener),
  // Browsers do not reveal whether a screen reader is on.
  mayBeHeard: true,
  timeNeeded: async (ms) => Math.max(ms, settings().timeToActMs),
  focus: (target) => {
    const element = target() as unknown as HTMLElement | null;
    if (!element) return;
    // A heading needs a `tabindex` to receive the focus. It shows no focus ring.
    if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
      element.tabIndex = -1;
      element.style.outline = 'none';
    }
    element.focus({ preventScroll: true });
  },
  focusScreen: () => {},
  focusMs: 0,
  keepFocus: () => {
    const kept = document.activeElement;
    return (title) => {
      const isLost = !kept?.isConnected || kept === document.body;
      accessibility.focus(isLost ? title : () => kept as unknown as HostInstance);
    };
  },
  markBlocked: (key, blocked) => {
    const element = key as unknown as HTMLElement;
    // `aria-disabled` instead of `disabled`: a disabled button would lose the focus.
    if (blocked) element.setAttribute('aria-disabled', 'true');
    else element.removeAttribute('aria-disabled');
  },
  setLanguage: (code) => {
    document.documentElement.lang = code;
  },
};
