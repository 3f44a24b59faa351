import type { PhoneText } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import type { CodeSource } from './capturedCode';
import { normalizeCode } from './normalizeCode';

type Options<Local> = {
  /** Where the phone's record of such codes is kept. */
  key: PhoneText;
  parse: (text: string | null) => Local;
  /** How many letters such a code has. */
  length: number;
  /** Gives the very same record when the code changes nothing. */
  capture: (local: Local, code: string, source: CodeSource, at: number) => Local;
};

/** Keeps a code of one kind until it can be used. Tells whether it is a new one. */
export const codeCapture =
  <Local>({ key, parse, length, capture }: Options<Local>) =>
  (text: unknown, source: CodeSource): boolean => {
    const code = normalizeCode(text, length);
    const local = parse(readStoredText(key));
    const captured = code ? capture(local, code, source, Date.now()) : local;
    if (captured === local) return false;
    writeStoredText(key, JSON.stringify(captured));
    return true;
  };
