import type { StoreApi } from 'zustand';
import { onNextPlayer } from '@/foundation/playerStorage';
import { isReadPending } from '@/foundation/secureReadRetry';
import type { PhoneText } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import type { CapturedCode, CodeSource } from './codeKinds';

type WaitingCode = CapturedCode & { claimed?: boolean };
/** An earlier code waits `behind` the one to use next. */
type CodeRecord = { pending: WaitingCode | null; behind: WaitingCode | null };
type Options<Local> = {
  parse: (text: string | null) => Local;
  /** Adds a code. Returns the same object if nothing changes. */
  capture: (local: Local, code: string, source: CodeSource, at: number) => Local;
};

/** Persists a store's codes on this device, for whoever signs in first. */
export function persistCodes<Local extends CodeRecord>(
  store: Pick<StoreApi<{ local: Local }>, 'getState' | 'setState'>,
  key: PhoneText,
  { parse, capture }: Options<Local>,
) {
  const read = () => store.getState().local;
  const keep = (local: Local): boolean => {
    if (local === read()) return false;
    if (!isReadPending(key)) writeStoredText(key, JSON.stringify(local));
    store.setState({ local });
    return true;
  };
  const text = readStoredText(key, (late) => {
    // A code may have arrived before storage was readable.
    const { pending } = read();
    store.setState({ local: parse(late) });
    if (pending) keep(capture(read(), pending.code, pending.source, pending.at));
  });
  store.setState({ local: parse(text ?? null) });

  // Another player signs in on this device: remove the codes that belong to the previous player.
  onNextPlayer(() => {
    const { pending, behind } = read();
    const free = [pending, behind].filter((one) => !one?.claimed && !one?.asked);
    keep({ ...read(), pending: free[0] ?? null, behind: free[1] ?? null });
  });
  return {
    keep,
    /** Returns true if the code is new. */
    add: (code: string | null, source: CodeSource): boolean =>
      code !== null && keep(capture(read(), code, source, Date.now())),
    /** From now on the code may have been used for this player, unless the server rejects it. */
    markAsked: (code: string, asked = true): void => {
      const { pending } = read();
      if (pending?.code !== code || Boolean(pending.asked) === asked) return;
      keep({ ...read(), pending: { ...pending, asked } });
    },
  };
}
