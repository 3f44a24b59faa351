import { create } from 'zustand';
import { CLEAN_STREAK_KEY } from '@/foundation/storageKeys';
import { secureStore } from '@/platform/secureStore/secureStore';

type CleanReadoutState = {
  /** Scans in a row that were read out cleanly. */
  streak: number;
  noteScanResult: (clean: boolean) => void;
};

function storedStreak(): number {
  try {
    const stored = Number.parseInt(secureStore.get(CLEAN_STREAK_KEY) ?? '', 10);
    return Math.max(0, stored || 0);
  } catch {
    return 0;
  }
}

function store(streak: number): void {
  try {
    secureStore.set(CLEAN_STREAK_KEY, String(streak));
  } catch {
    // The streak still counts in this run.
  }
}

export const useCleanReadoutStore = create<CleanReadoutState>()((set, get) => ({
  streak: storedStreak(),
  noteScanResult: (clean) => {
    const streak = clean ? get().streak + 1 : 0;
    if (streak === get().streak) return;
    store(streak);
    set({ streak });
  },
}));
