import { requireOptionalNativeModule } from 'expo';
import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  performAndroidHapticsAsync,
  selectionAsync,
} from 'expo-haptics';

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
type MediaHaptics = {
  isTouchHapticsSilenced(): boolean;
  impact(style: HapticStyle): void;
  tick(): void;
};

const impactStyles: Record<HapticStyle, ImpactFeedbackStyle> = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
  soft: ImpactFeedbackStyle.Soft,
};

/** The app's own native module (`modules/phone`). */
type MediaHapticsModule = {
  isSupported(): boolean;
  isTouchHapticsSilenced(): boolean;
  impactAsync(style: HapticStyle): Promise<void>;
  tickAsync(): Promise<void>;
};

const forget = (feedback: Promise<unknown>) => void feedback.catch(() => {});

function findMediaHaptics(): MediaHaptics | null {
  try {
    const found = requireOptionalNativeModule<MediaHapticsModule>('MediaHaptics');
    if (!found?.isSupported()) return null;
    return {
      isTouchHapticsSilenced: () => found.isTouchHapticsSilenced(),
      impact: (style) => forget(found.impactAsync(style)),
      tick: () => forget(found.tickAsync()),
    };
  } catch {
    return null;
  }
}

let tickType = AndroidHaptics.Segment_Frequent_Tick;

const frequentTick = () =>
  performAndroidHapticsAsync(tickType).catch(() => {
    // `Segment_Frequent_Tick` exists only since Android 14. `Clock_Tick` has the same effect.
    // `selectionAsync` vibrates for 50 ms: the ticks of a stroke would become one long vibration.
    tickType = AndroidHaptics.Clock_Tick;
    return performAndroidHapticsAsync(tickType);
  });

export const haptics: Haptics = {
  impact: (style) => forget(impactAsync(impactStyles[style])),
  selection: () => forget(selectionAsync()),
  success: () => forget(notificationAsync(NotificationFeedbackType.Success)),
  frequentTick: () => forget(frequentTick()),
  media: findMediaHaptics(),
};
