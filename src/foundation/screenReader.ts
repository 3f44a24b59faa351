import { accessibility } from '@/platform/accessibility/accessibility';
import { createSystemSetting } from './createSystemSetting';

const useSetting = createSystemSetting(
  accessibility.isScreenReaderOn,
  accessibility.subscribeScreenReader,
);

export const useScreenReader = (): boolean => useSetting(({ on }) => on);

export const isScreenReaderOn = (): boolean => useSetting.getState().on;
