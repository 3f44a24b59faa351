import type { WhereToLookPoint, WhereToLookTarget } from '../../src/contract/whereToLook.ts';
import { layerOfAlbum, volumesOf } from '../world/albums.ts';
import type { Genus } from '../world/genera.ts';
import type { Position } from '../world/position.ts';
import { sitesNear } from '../world/sites.ts';
import { siteProgress } from './siteProgress.ts';
import type { Turn } from './turn.ts';

const searchedM = 5000;
const mostSites = 450;

/** The known sites that can still give a creature, nearest first. */
export function sitesOf(turn: Turn, genus: Genus, at: Position): WhereToLookPoint[] {
  return sitesNear(at, searchedM, mostSites).flatMap(({ site, distanceM }) => {
    if (site.buried && !turn.save.uncovered.includes(site.id)) return [];
    const { candidates, state, refresh } = siteProgress(turn, site);
    const isOpen = state !== 'COMPLETED' || refresh.available;
    if (!isOpen || !candidates.some((candidate) => candidate.genus === genus)) return [];
    return [{ id: site.id, lat: site.lat, lng: site.lng, distanceM: Math.round(distanceM) }];
  });
}

/** The missing creatures of the volume that the player is filling. */
export function missingInAlbum({ save }: Turn): { volume: number; genera: Genus[] } | null {
  const layer = save.currentAlbum === null ? null : layerOfAlbum(save.currentAlbum);
  const cells = save.albums[save.currentAlbum ?? '']?.cells;
  const open = layer && cells && volumesOf(layer.id, cells).find(({ closed }) => !closed);
  if (!open) return null;
  return { volume: open.volume, genera: open.genera.filter(({ id }) => !cells[id]) };
}

const suggestFromCards = 3;

/** What the player is after, or what the game suggests once an album is under way. */
export function currentTarget(turn: Turn): WhereToLookTarget | null {
  const { save } = turn;
  if (save.target && !(save.target.suggested && save.creatures[save.target.taxonId])) {
    return save.target;
  }
  save.target = null;
  if (!save.position || Object.keys(save.creatures).length < suggestFromCards) return null;
  const { position } = save;
  const [nearest] = (missingInAlbum(turn)?.genera ?? [])
    .filter(({ id }) => !save.declinedTargets.includes(id))
    .flatMap((genus) => {
      const [site] = sitesOf(turn, genus, position);
      return site ? [{ genus, distanceM: site.distanceM }] : [];
    })
    .sort((a, b) => a.distanceM - b.distanceM);
  if (nearest) save.target = { taxonId: nearest.genus.id, suggested: true };
  return save.target;
}
