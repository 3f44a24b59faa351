export type HapticStyle = 'light' | 'medium' | 'heavy' | 'soft';

/**
 * Touch feedback. Nothing waits for it: a call returns at once and may throw, and a failure after
 * that is swallowed. What a phone does not have is null.
 */
export type Haptics = {
  impact: ((style: HapticStyle) => void) | null;
  /** The light click of a changed selection. */
  selection: (() => void) | null;
  success: (() => void) | null;
  /** Android's tick for many small steps in a row. */
  frequentTick: (() => void) | null;
  media: MediaHaptics | null;
};

/** The app's own vibration, for phones whose touch feedback is switched off. */
export type MediaHaptics = {
  isTouchHapticsSilenced(): boolean;
  impact(style: HapticStyle): void;
  tick(): void;
};
