import { applyScanAlbum } from '@/api/stores/albumStore';
import { AlbumClosedScreen } from '@/collection/closed/AlbumClosedScreen';
import { albumClosedParams } from '@/collection/closed/albumClosedParams';
import type { CollectionAnswer } from '@/contract/album';
import { Case } from '../Case';
import { devAlbumClosedFor } from '../cases/albumClosedCase';

type Params = { albumKey?: string; volume?: string; xp?: string; y?: string };

/** The celebration that follows the report of a scan which closed a volume. */
export function AlbumClosedCase({ albumKey, volume, xp, y }: Params) {
  const params = albumClosedParams({ key: albumKey, volume, xp, y });
  const data = devAlbumClosedFor(params.albumKey, params.volume);
  if (!data) return null;
  const collection: CollectionAnswer = { totals: { cards: 12 }, tracks: [], albums: data.albums };
  return (
    <Case
      me={{ scanner: data.scanner }}
      answers={{ 'GET /v1/collection': collection }}
      prepare={() => applyScanAlbum(data.event, { replayed: false })}
    >
      <AlbumClosedScreen {...params} />
    </Case>
  );
}
