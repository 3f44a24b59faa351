import { accessibility } from '@/platform/accessibility/accessibility';
import { phoneSwitch } from './phoneSwitch';

const screenReader = phoneSwitch(
  accessibility.isScreenReaderOn,
  accessibility.subscribeScreenReader,
);

export const useScreenReader = (): boolean => screenReader.use();

export const isScreenReaderOn = (): boolean => screenReader.now();
