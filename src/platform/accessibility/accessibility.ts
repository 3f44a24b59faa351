import { AccessibilityInfo, type HostInstance } from 'react-native';

export type Accessibility = {
  isReduceMotionOn(): Promise<boolean>;
  /** Like `subscribeScreenReader`, returns the unsubscribe function. */
  subscribeReduceMotion(listener: (on: boolean) => void): () => void;
  isScreenReaderOn(): Promise<boolean>;
  subscribeScreenReader(listener: (on: boolean) => void): () => void;
  /** True if a screen reader may be on although none is reported. */
  readonly mayBeHeard: boolean;
  /** Extends a duration according to Android's "time to take action" setting. */
  timeNeeded(ms: number): Promise<number>;
  /** Moves the screen reader's focus to a view; in a browser, the keyboard focus too. */
  focus(target: () => HostInstance | null): void;
  /**
   * Like `focus`, when a screen opens or closes. Only for phones: TalkBack notices a new modal, but
   * not a new screen, and would start at its back button.
   */
  focusScreen(target: () => HostInstance | null): void;
  /** How long the screen reader's focus takes to move. */
  readonly focusMs: number;
  /**
   * Remembers the focused element. The returned function focuses it again, or `title` if it is gone.
   * Only for browsers, which move the focus when an overlay below the top one closes.
   */
  keepFocus(): (title: () => HostInstance | null) => void;
  /**
   * Marks a button as disabled for screen readers. Only for browsers: Android takes this from the
   * button's props.
   */
  markBlocked(key: HostInstance, blocked: boolean): void;
  /**
   * Sets the language in which screen readers read the app. Only for browsers: Android detects it.
   */
  setLanguage(code: string): void;
};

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

function focus(target: () => HostInstance | null): void {
  setTimeout(() => {
    const view = target();
    if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  }, SETTLING_MS);
}

export const accessibility: Accessibility = {
  isReduceMotionOn: () => AccessibilityInfo.isReduceMotionEnabled(),
  subscribeReduceMotion: subscribe('reduceMotionChanged'),
  isScreenReaderOn: () => AccessibilityInfo.isScreenReaderEnabled(),
  subscribeScreenReader: subscribe('screenReaderChanged'),
  mayBeHeard: false,
  timeNeeded: (ms) => AccessibilityInfo.getRecommendedTimeoutMillis(ms),
  focus,
  focusScreen: focus,
  focusMs: 2 * SETTLING_MS,
  keepFocus: () => () => {},
  markBlocked: () => {},
  setLanguage: () => {},
};
