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
import type { HapticStyle, Haptics, MediaHaptics } from './hapticsTypes';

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

/** This haptic constant exists only since Android 14. */
let refusesTick = false;

const tickOrSelection = () =>
  performAndroidHapticsAsync(AndroidHaptics.Segment_Frequent_Tick).catch(() => {
    refusesTick = true;
    return selectionAsync();
  });

export const haptics: Haptics = {
  impact: (style) => forget(impactAsync(impactStyles[style])),
  selection: () => forget(selectionAsync()),
  success: () => forget(notificationAsync(NotificationFeedbackType.Success)),
  frequentTick: () => forget(refusesTick ? selectionAsync() : tickOrSelection()),
  media: findMediaHaptics(),
};
