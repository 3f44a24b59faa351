import { accessibility } from '@/platform/accessibility/accessibility';
import { createSystemSetting } from './createSystemSetting';

const screenReader = createSystemSetting(
  accessibility.isScreenReaderOn,
  accessibility.subscribeScreenReader,
);

export const useScreenReader = (): boolean => screenReader.use();

export const isScreenReaderOn = (): boolean => screenReader.now();
