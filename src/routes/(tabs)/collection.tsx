import { CollectionScreen } from '@/collection/CollectionScreen';
import { useAlbumOpenedKitEvent } from '@/guidance/useAlbumOpenedKitEvent';

export default function CollectionRoute() {
  useAlbumOpenedKitEvent();
  return <CollectionScreen />;
}
