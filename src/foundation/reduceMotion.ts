import { accessibility } from '@/platform/accessibility/accessibility';
import { createSystemSetting } from './createSystemSetting';

const lessMotion = createSystemSetting(
  accessibility.isReduceMotionOn,
  accessibility.subscribeReduceMotion,
);

/** Whether reduced motion is enabled in the phone's settings. */
export const useReduceMotion = (): boolean => lessMotion.use();

export const isMotionReduced = (): boolean => lessMotion.now();
