import { accessibility } from '@/platform/accessibility/accessibility';
import { createSystemSetting } from '@/platform/createSystemSetting';

/** Whether reduced motion is enabled in the phone's settings. */
export const useReduceMotion = createSystemSetting(
  accessibility.isReduceMotionOn,
  accessibility.subscribeReduceMotion,
);

export const isMotionReduced = useReduceMotion.getState;
