import { useEffect, useState } from 'react';
import {
  type ClosedAlbum as Album,
  forgetClosedAlbum,
  isToldClosed,
} from '@/api/stores/closedAlbumStore';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { AlbumClosedScreen } from './AlbumClosedScreen';

/**
 * Celebrates a volume once, right after a response has reported it as complete. Otherwise returns
 * to the map.
 */
export function ClosedAlbum(album: Album) {
  const [isTold] = useState(() => isToldClosed(album));
  useEffect(forgetClosedAlbum, []);
  return isTold ? <AlbumClosedScreen {...album} /> : <DismissToMap />;
}
