import { AccessibilityInfo } from 'react-native';
import type { Accessibility } from './accessibilityTypes';

function subscribe(event: 'reduceMotionChanged' | 'screenReaderChanged') {
  return (listener: (on: boolean) => void) => {
    const subscription = AccessibilityInfo.addEventListener(event, listener);
    return () => subscription.remove();
  };
}

/** A window that opens or closes has the screen reader choose a place by itself first. */
const SETTLING_MS = 300;

export const accessibility: Accessibility = {
  isReduceMotionOn: () => AccessibilityInfo.isReduceMotionEnabled(),
  subscribeReduceMotion: subscribe('reduceMotionChanged'),
  isScreenReaderOn: () => AccessibilityInfo.isScreenReaderEnabled(),
  subscribeScreenReader: subscribe('screenReaderChanged'),
  mayBeHeard: false,
  timeNeeded: (ms) => AccessibilityInfo.getRecommendedTimeoutMillis(ms),
  focus: (target) => {
    setTimeout(() => {
      const view = target();
      if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
    }, SETTLING_MS);
  },
  markBlocked: () => {},
  setLanguage: () => {},
};
