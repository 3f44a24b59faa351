import { create } from 'zustand';
import { SCAN_LAYERS_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';

export const LAYER_MEMORY_LIMIT = 24;

type ScanLayersState = {
  /** Most recent first. */
  keys: string[];
  knows: (key: string | null | undefined) => boolean;
  remember: (key: string | null | undefined) => void;
};

export const encodeLayers = (keys: readonly string[]): string =>
  keys
    .slice(0, LAYER_MEMORY_LIMIT)
    .filter((key) => key !== '' && !key.includes(';'))
    .join(';');

export const decodeLayers = (text: string | null): string[] =>
  [...new Set((text ?? '').split(';').filter((key) => key !== ''))].slice(0, LAYER_MEMORY_LIMIT);

/** The geological layers that the player has swept: there a sweep runs short. */
export const useScanLayers = create<ScanLayersState>()((set, get) => ({
  keys: decodeLayers(readStoredText(SCAN_LAYERS_KEY)),
  knows: (key) => Boolean(key) && get().keys.includes(key ?? ''),
  remember: (key) => {
    if (!key) return;
    const keys = [key, ...get().keys.filter((other) => other !== key)].slice(0, LAYER_MEMORY_LIMIT);
    writeStoredText(SCAN_LAYERS_KEY, encodeLayers(keys));
    set({ keys });
  },
}));
