import type { PhoneText } from './storageKeys';
import { readStoredText, writeStoredText } from './storedText';

/** A switch kept over restarts. `initial` stands for anything but a stored "on" or "off". */
export function readStoredSwitch(key: PhoneText, initial: boolean): boolean {
  const text = readStoredText(key);
  return text === 'on' || (text !== 'off' && initial);
}

export const writeStoredSwitch = (key: PhoneText, on: boolean): void =>
  writeStoredText(key, on ? 'on' : 'off');
