import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { AlbumReport } from '@/contract/album';
import { monotonicNow } from '@/platform/clock/clock';

type BoxChain = {
  /** An album that a box has completed. Celebrated when the player leaves the last box. */
  album: AlbumReport | null;
  handedOffAt: number;
};

/** State passed from one box to the next. */
const useBoxChain = createPlayerStore<BoxChain>({ album: null, handedOffAt: 0 });

export const carryAlbum = (album: AlbumReport) => useBoxChain.setState({ album });
export function takeCarriedAlbum(): AlbumReport | null {
  const { album } = useBoxChain.getState();
  useBoxChain.setState({ album: null });
  return album;
}

const handoffMs = 2000;
export const noteHandoff = () => useBoxChain.setState({ handedOffAt: monotonicNow() });
export function takeQueueHandoff(): boolean {
  const { handedOffAt } = useBoxChain.getState();
  useBoxChain.setState({ handedOffAt: 0 });
  return monotonicNow() - handedOffAt < handoffMs;
}
