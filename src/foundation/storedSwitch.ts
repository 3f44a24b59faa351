import type { PhoneText } from './storageKeys';
import { readStoredText, writeStoredText } from './storedText';

/**
 * Reads a stored switch; `initial` is used unless "on" or "off" is stored. If it cannot be read
 * now, `late` is called with the value once it can.
 */
export function readStoredSwitch(
  key: PhoneText,
  initial: boolean,
  late: (on: boolean) => void,
): boolean {
  const isOn = (text?: string | null): boolean => text === 'on' || (text !== 'off' && initial);
  return isOn(readStoredText(key, (text) => late(isOn(text))));
}

export const writeStoredSwitch = (key: PhoneText, on: boolean): boolean =>
  writeStoredText(key, on ? 'on' : 'off');
