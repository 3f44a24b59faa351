import { create } from 'zustand';
import { persistForPlayer } from '@/foundation/playerStorage';
import { SCAN_LAYERS_KEY } from '@/foundation/storageKeys';

const LAYER_MEMORY_LIMIT = 24;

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

/** The geological layers that the player has swept. A sweep of a known layer is shorter. */
export const useScanLayers = create<ScanLayersState>()((set, get) => ({
  keys: [],
  knows: (key) => Boolean(key) && get().keys.includes(key ?? ''),
  remember: (key) => {
    if (!key) return;
    const others = get().keys.filter((other) => other !== key);
    set({ keys: [key, ...others].slice(0, LAYER_MEMORY_LIMIT) });
  },
}));

persistForPlayer(useScanLayers, SCAN_LAYERS_KEY, {
  load: (text) => ({ keys: decodeLayers(text) }),
  save: ({ keys }) => encodeLayers(keys),
});
