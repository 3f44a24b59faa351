import { accessibility } from '@/platform/accessibility/accessibility';
import { createSystemSetting } from '@/platform/createSystemSetting';

export const useScreenReader = createSystemSetting(
  accessibility.isScreenReaderOn,
  accessibility.subscribeScreenReader,
);

export const isScreenReaderOn = useScreenReader.getState;
