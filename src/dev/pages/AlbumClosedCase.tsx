import { useState } from 'react';
import { applyScanAlbum } from '@/api/stores/albumStore';
import { AlbumClosedScreen } from '@/collection/closed/AlbumClosedScreen';
import { albumClosedParams } from '@/collection/closed/albumClosedParams';
import type { CollectionAnswer } from '@/contract/album';
import { Case } from '../Case';
import { devAlbumClosedFor, setDevAlbumClosed } from '../cases/albumClosedCase';
import { networkFailure } from '../cases/answers';
import { allFindFixtures } from '../cases/scanExtraFixtures';

type Params = { findCase?: string; albumKey?: string; volume?: string; xp?: string; y?: string };
type Props = Params & {
  /** "1" if the album itself cannot be loaded. */
  offline?: string;
};

/** The parameters of the named case, or of the last report that was opened. */
function paramsOf({ findCase, albumKey, volume, xp, y }: Params) {
  const fixture = allFindFixtures.find(({ id }) => id === findCase);
  const { album, scanner = null } = fixture?.result ?? {};
  if (!album) return albumClosedParams({ key: albumKey, volume, xp, y });
  setDevAlbumClosed(album, scanner, fixture?.closedNextY);
  return {
    albumKey: album.key,
    volume: album.volume,
    gainedXp: scanner?.gainedXp ?? null,
    knownY: null,
  };
}

/** The celebration that follows the report of a scan which completed a volume. */
export function AlbumClosedCase({ offline, ...given }: Props) {
  const [params] = useState(() => paramsOf(given));
  const data = devAlbumClosedFor(params.albumKey, params.volume);
  if (!data) return null;
  const collection: CollectionAnswer = { totals: { cards: 12 }, tracks: [], albums: data.albums };
  return (
    <Case
      me={{ scanner: data.scanner }}
      answers={{ 'GET /v1/collection': offline === '1' ? networkFailure : collection }}
      prepare={() => applyScanAlbum(data.event, { replayed: false })}
    >
      <AlbumClosedScreen {...params} />
    </Case>
  );
}
