import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { AlbumReport } from '@/contract/album';
import { steadyNow } from '@/platform/clock/clock';

type BoxChain = {
  /** Closed by a box, and celebrated once the player leaves the last of them. */
  album: AlbumReport | null;
  /** When one box has made way for the next. */
  handedOffAt: number;
};

/** What goes along from box to box. */
const useBoxChain = createPlayerStore<BoxChain>({ album: null, handedOffAt: 0 });

export const carryAlbum = (album: AlbumReport) => useBoxChain.setState({ album });
export function takeCarriedAlbum(): AlbumReport | null {
  const { album } = useBoxChain.getState();
  useBoxChain.setState({ album: null });
  return album;
}

const handoffMs = 2000;
export const noteHandoff = () => useBoxChain.setState({ handedOffAt: steadyNow() });
export function takeQueueHandoff(): boolean {
  const { handedOffAt } = useBoxChain.getState();
  useBoxChain.setState({ handedOffAt: 0 });
  return steadyNow() - handedOffAt < handoffMs;
}
