import type { PhoneText } from './storageKeys';
import { readStoredText, writeStoredText } from './storedText';

/**
 * A switch kept over restarts. `initial` stands for anything but a stored "on" or "off"; `late` gets the
 * player's choice when it can only be read later.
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
