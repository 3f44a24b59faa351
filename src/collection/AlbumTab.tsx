import { useAlbumOpenedKitEvent } from '@/guidance/useAlbumOpenedKitEvent';
import { CollectionScreen } from './CollectionScreen';

export function AlbumTab() {
  useAlbumOpenedKitEvent();
  return <CollectionScreen />;
}
