import { create } from 'zustand';
import { registerTouchLayer } from '@/foundation/openLayers';
import { onNextPlayer } from '@/foundation/playerStorage';
import { dropToasts } from '@/foundation/toastStore';
import { i18n } from '@/i18n/i18n';
import { type LogMessage, translateLogMessage } from '@/i18n/logMessage';
import { onPlayerChange } from '@/session/sessionStore';
import { type ActivityLogEntry, MAX_ENTRIES, mergeEntries } from './activityLogEntry';
import { readStoredActivityLog, scheduleActivityLogPersist } from './activityLogFile';

type ActivityLogState = {
  /** Newest first. */
  entries: ActivityLogEntry[];
  /** True once the stored journal has been merged in. */
  hydrated: boolean;
  panelOpen: boolean;
  panelOpenedAt: number | null;
  addRaw(text: string): void;
  addMessage(message: LogMessage): void;
  hydrate(stored: ActivityLogEntry[]): void;
  setPanelOpen(open: boolean): void;
  togglePanel(): void;
};

/** Translates into the current language. */
export const translateNow = (message: LogMessage): string =>
  translateLogMessage(i18n.t, message).trim();

/** The player's journal of events in the game. */
export const useActivityLogStore = create<ActivityLogState>()((set, get) => {
  const add = (text: string, message?: LogMessage) => {
    const trimmed = text.trim();
    if (trimmed === '') return;
    const at = Date.now();
    const random = Math.random().toString(36).slice(2, 10);
    const source = message && {
      key: message.key,
      ...(message.params && { params: message.params }),
    };
    const entries = [{ id: `${at}_${random}`, at, text: trimmed, ...source }, ...get().entries];
    keep(entries.slice(0, MAX_ENTRIES));
  };
  const keep = (entries: ActivityLogEntry[]) => {
    set({ entries });
    scheduleActivityLogPersist(entries);
  };

  return {
    entries: [],
    hydrated: false,
    panelOpen: false,
    panelOpenedAt: null,
    addRaw: (text) => add(text),
    addMessage: (message) => add(translateNow(message), message),
    hydrate: (stored) => {
      if (get().hydrated) return;
      const entries = mergeEntries(get().entries, stored);
      const changed =
        entries.length !== stored.length ||
        entries.some((entry, index) => entry.id !== stored[index]?.id);
      set({ entries, hydrated: true });
      if (changed) scheduleActivityLogPersist(entries);
    },
    setPanelOpen: (panelOpen) => set({ panelOpen, panelOpenedAt: panelOpen ? Date.now() : null }),
    togglePanel: () => get().setPanelOpen(!get().panelOpen),
  };
});

registerTouchLayer('activityLog', () => useActivityLogStore.getState().panelOpen);

export function hydrateActivityLog(): void {
  useActivityLogStore.getState().hydrate(readStoredActivityLog());
}

onNextPlayer(() => useActivityLogStore.setState({ entries: [], hydrated: true }));
onPlayerChange(() => {
  useActivityLogStore.getState().setPanelOpen(false);
  dropToasts();
});
