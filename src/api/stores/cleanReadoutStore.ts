import { create } from 'zustand';
import { persistForPlayer } from '@/foundation/playerStorage';
import { CLEAN_STREAK_KEY } from '@/foundation/storageKeys';

type CleanReadoutState = {
  /** Number of clean readouts in a row. */
  streak: number;
  noteScanResult: (clean: boolean) => void;
};

export const useCleanReadoutStore = create<CleanReadoutState>()((set, get) => ({
  streak: 0,
  noteScanResult: (clean) => set({ streak: clean ? get().streak + 1 : 0 }),
}));

persistForPlayer(useCleanReadoutStore, CLEAN_STREAK_KEY, {
  load: (text) => ({ streak: Math.max(0, Number.parseInt(text ?? '', 10) || 0) }),
  save: ({ streak }) => String(streak),
});
