export type HapticStyle = 'light' | 'medium' | 'heavy' | 'soft';

/**
 * Haptic feedback. Calls return immediately and may throw; later failures are ignored. Null: not
 * supported by the device.
 */
export type Haptics = {
  impact: ((style: HapticStyle) => void) | null;
  /** The light click of a changed selection. */
  selection: (() => void) | null;
  success: (() => void) | null;
  /** Android's haptic feedback for many small steps in a row. */
  frequentTick: (() => void) | null;
  media: MediaHaptics | null;
};

/** The app's own vibrations, for devices whose touch feedback is switched off. */
export type MediaHaptics = {
  isTouchHapticsSilenced(): boolean;
  impact(style: HapticStyle): void;
  tick(): void;
};
