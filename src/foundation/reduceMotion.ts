import { accessibility } from '@/platform/accessibility/accessibility';
import { createSystemSetting } from './createSystemSetting';

const useLessMotion = createSystemSetting(
  accessibility.isReduceMotionOn,
  accessibility.subscribeReduceMotion,
);

/** Whether reduced motion is enabled in the phone's settings. */
export const useReduceMotion = (): boolean => useLessMotion(({ on }) => on);

export const isMotionReduced = (): boolean => useLessMotion.getState().on;
