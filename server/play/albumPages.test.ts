import { newSave } from '../store/saveTable.ts';
import { albumKeyOf, volumesOf } from '../world/albums.ts';
import { layers } from '../world/layers.ts';
import { collectionAlbums } from './albumPages.ts';
import type { RequestContext } from './requestContext.ts';

test.each([
  ['that is being filled, also with an early find in the next one', 1, { currentVolume: 1, x: 3 }],
  ['after a full one', 0, { currentVolume: 2, x: 1 }],
])('another album shows the volume %s', (_, missing, shown) => {
  const layer = layers.find(({ id }) => volumesOf(id, {})[0]?.y === 4)!;
  const current = layers.find((other) => other !== layer)!;
  const [first, second] = volumesOf(layer.id, {}).map(({ genera }) => genera.map(({ id }) => id));
  const found = [...first!.slice(missing), second![0]!];
  const save = newSave('2026-05-01T00:00:00.000Z', { adj: 'amber', noun: 'heron' });
  save.currentAlbum = albumKeyOf(current);
  save.albums = {
    [albumKeyOf(layer)]: { cells: Object.fromEntries(found.map((id) => [id, 'open'])), extras: [] },
  };
  expect(collectionAlbums({ save, lang: 'en' } as RequestContext).others).toMatchObject([shown]);
});
