import { AccessibilityInfo } from 'react-native';
import type { Accessibility } from './accessibilityTypes';

function subscribe(event: 'reduceMotionChanged' | 'screenReaderChanged') {
  return (listener: (on: boolean) => void) => {
    const subscription = AccessibilityInfo.addEventListener(event, listener);
    return () => subscription.remove();
  };
}

export const accessibility: Accessibility = {
  isReduceMotionOn: () => AccessibilityInfo.isReduceMotionEnabled(),
  subscribeReduceMotion: subscribe('reduceMotionChanged'),
  isScreenReaderOn: () => AccessibilityInfo.isScreenReaderEnabled(),
  subscribeScreenReader: subscribe('screenReaderChanged'),
  announce: (text) => AccessibilityInfo.announceForAccessibility(text),
  setLanguage: () => {},
};
