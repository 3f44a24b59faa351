import { create } from 'zustand';
import { CLEAN_STREAK_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { onPlayerChange } from '@/session/sessionStore';

type CleanReadoutState = {
  /** Scans in a row that were read out cleanly. */
  streak: number;
  noteScanResult: (clean: boolean) => void;
};

const storedStreak = () =>
  Math.max(0, Number.parseInt(readStoredText(CLEAN_STREAK_KEY) ?? '', 10) || 0);

export const useCleanReadoutStore = create<CleanReadoutState>()((set, get) => ({
  streak: storedStreak(),
  noteScanResult: (clean) => {
    const streak = clean ? get().streak + 1 : 0;
    if (streak === get().streak) return;
    writeStoredText(CLEAN_STREAK_KEY, String(streak));
    set({ streak });
  },
}));

onPlayerChange(() => useCleanReadoutStore.getState().noteScanResult(false));
