import type { AlbumNext } from '../../src/contract/album.ts';
import type { WhereToLookPoint, WhereToLookTarget } from '../../src/contract/whereToLook.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { albumKeyOf, layerOfAlbum, volumesOf } from '../world/albums.ts';
import { type Genus, genusById } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';
import type { Position } from '../world/position.ts';
import type { Site } from '../world/sites.ts';
import { countsOf } from './counts.ts';
import { sitesOnMap } from './mapPoint.ts';
import type { RequestContext } from './requestContext.ts';
import { siteProgress } from './siteProgress.ts';

type FoundAt = WhereToLookPoint & { distanceM: number };

/** The points of the map that can still give this creature, nearest first. */
export function sitesOf(context: RequestContext, genus: Genus, at: Position): FoundAt[] {
  return sitesOnMap(context, at).flatMap(({ site, distanceM }) => {
    if (!siteProgress(context, site).left.some((candidate) => candidate.genus === genus)) return [];
    return [{ id: site.id, lat: site.lat, lng: site.lng, distanceM: Math.round(distanceM) }];
  });
}

/** The distance to the nearest layer without an album, for when all begun albums are full. */
export function otherLayer(context: RequestContext): AlbumNext {
  const { albums, position } = context.save;
  const isNew = ({ ground }: Site) => ground?.layer && !albums[albumKeyOf(ground.layer)];
  const found = position && sitesOnMap(context, position).find(({ site }) => isNew(site));
  return found ? { kind: 'otherLayer', distanceM: Math.round(found.distanceM) } : { kind: 'none' };
}

/** The missing creatures of the current volume. */
export function missingInAlbum({
  save,
}: RequestContext): { volume: number; genera: Genus[] } | null {
  const layer = save.currentAlbum === null ? null : layerOfAlbum(save.currentAlbum);
  const cells = save.albums[save.currentAlbum ?? '']?.cells;
  const open = layer && cells && volumesOf(layer.id, cells).find(({ closed }) => !closed);
  if (!open) return null;
  return { volume: open.volume, genera: open.genera.filter(({ id }) => !cells[id]) };
}

const suggestFromCards = 3;
/**
 * The map shows a suggested goal before anything else, so it is at most a quarter of an hour away.
 */
const suggestedWithinM = 900;

/** A creature that the album lacks, or else the nearest new one from another layer. */
function suggestion(context: RequestContext, position: Position): Genus | null {
  const { save } = context;
  const isWanted = ({ id }: Genus) => !save.creatures[id] && !save.declinedTargets.includes(id);
  const missing = missingInAlbum(context)?.genera.filter(isWanted) ?? [];
  let other: Genus | null = null;
  for (const { site } of sitesOnMap(context, position, suggestedWithinM)) {
    const wanted = siteProgress(context, site)
      .left.map(({ genus }) => genus)
      .filter(isWanted);
    const own = wanted.find((genus) => missing.includes(genus));
    if (own) return own;
    other ??= wanted[0] ?? null;
  }
  return other;
}

/**
 * True if the player has the creature and its album cell is filled. A creature found far from its
 * own layer may lack the cell.
 */
export function isReached({ creatures, albums }: PlayerSave, taxonId: string): boolean {
  const layer = layerById(genusById(taxonId)?.layerId ?? '');
  const cells = layer && albums[albumKeyOf(layer)]?.cells;
  return creatures[taxonId] !== undefined && cells?.[taxonId] !== undefined;
}

/** The player may have found the creature since, or moved too far away. */
function isStillGood(context: RequestContext, { taxonId }: WhereToLookTarget): boolean {
  const { creatures, position } = context.save;
  const genus = genusById(taxonId);
  if (!genus || creatures[taxonId]) return false;
  if (!position) return true;
  const [nearest] = sitesOf(context, genus, position);
  return nearest !== undefined && nearest.distanceM <= suggestedWithinM;
}

/** The goal that the player chose, or a suggestion after the first few creatures. */
export function currentTarget(context: RequestContext): WhereToLookTarget | null {
  const { save } = context;
  const { target } = save;
  const isOpen = target !== null && !isReached(save, target.taxonId);
  if (isOpen && (!target.suggested || isStillGood(context, target))) return target;
  save.target = null;
  // The starter kit asks new players to choose a goal. They could not choose a creature that is
  // already suggested.
  if (save.kit.closedAt === null && !save.kit.done.pickTarget) return null;
  if (!save.position || countsOf(save).creatures < suggestFromCards) return null;
  const genus = suggestion(context, save.position);
  if (genus) save.target = { taxonId: genus.id, suggested: true };
  return save.target;
}
