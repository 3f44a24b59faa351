import { accessibility } from '@/platform/accessibility/accessibility';
import { phoneSwitch } from './phoneSwitch';

const lessMotion = phoneSwitch(accessibility.isReduceMotionOn, accessibility.subscribeReduceMotion);

/** Whether the player asked the phone for less motion. */
export const useReduceMotion = (): boolean => lessMotion.use();

export const isMotionReduced = (): boolean => lessMotion.now();
