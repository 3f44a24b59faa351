import { AccessibilityInfo } from 'react-native';
import type { Accessibility } from './accessibilityTypes';

function subscribe(event: 'reduceMotionChanged' | 'screenReaderChanged') {
  return (listener: (on: boolean) => void) => {
    const subscription = AccessibilityInfo.addEventListener(event, listener);
    return () => subscription.remove();
  };
}

/**
 * When a modal opens or closes, the screen reader first moves its focus on its own. Wait for that.
 */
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
