import { useEffect, useState } from 'react';
import {
  type ClosedAlbum as Album,
  forgetClosedAlbum,
  isToldClosed,
} from '@/api/stores/closedAlbumStore';
import { LeadHome } from '@/foundation/ui/LeadTo';
import { AlbumClosedScreen } from './AlbumClosedScreen';

/** Celebrates a volume once, right after an answer has told that it is complete. Else it leads to the map. */
export function ClosedAlbum(album: Album) {
  const [isTold] = useState(() => isToldClosed(album));
  useEffect(forgetClosedAlbum, []);
  return isTold ? <AlbumClosedScreen {...album} /> : <LeadHome />;
}
