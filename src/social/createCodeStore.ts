import { create } from 'zustand';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import type { CodeSource } from './capturedCode';

type Options<Local> = {
  /** Where the record is kept over restarts. */
  key: string;
  parse: (text: string | null) => Local;
  normalize: (text: unknown) => string | null;
  /** Gives the very same record when the code changes nothing. */
  capture: (local: Local, code: string, source: CodeSource, at: number) => Local;
};

/** What the phone remembers of one kind of code. It belongs to the phone, not to a player. */
export function createCodeStore<Local>({ key, parse, normalize, capture }: Options<Local>) {
  const useStore = create<{ local: Local }>()(() => ({ local: parse(readStoredText(key)) }));

  /** Keeps a code until it can be used. Tells whether it is a new one. */
  const captureCode = (text: unknown, source: CodeSource): boolean => {
    const code = normalize(text);
    const { local } = useStore.getState();
    const captured = code ? capture(local, code, source, Date.now()) : local;
    if (captured === local) return false;
    writeStoredText(key, JSON.stringify(captured));
    useStore.setState({ local: captured });
    return true;
  };
  return { useStore, captureCode };
}
