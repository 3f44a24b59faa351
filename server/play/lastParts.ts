import type { PlayerSave, SavedAssembly } from '../store/playerSave.ts';
import { albumKeyOf, putInAlbum } from '../world/albums.ts';
import { localMoment } from '../world/days.ts';
import { type Layer, layerById } from '../world/layers.ts';
import type { RequestContext } from './requestContext.ts';

const nightMs = 6 * 3600 * 1000;

const missingOf = ({ required, parts }: SavedAssembly) => required.length - parts.length;

/** True if a night has passed since its last part was found. */
function isRested({ save, now, local }: RequestContext, { updatedAt }: SavedAssembly): boolean {
  const at = new Date(updatedAt);
  return now.getTime() - at.getTime() > nightMs && localMoment(at, save.timezone).day < local.day;
}

function fillsVolume({ albums }: PlayerSave, { taxonId, layerId, kind }: SavedAssembly): boolean {
  const layer = layerById(layerId);
  const album = layer && albums[albumKeyOf(layer)];
  return album ? putInAlbum(layerId, album, taxonId, kind).closedNow : false;
}

/**
 * The last part is found by others overnight, unless it completes a volume: the player should see
 * that happen.
 */
export function isFoundByOthers(context: RequestContext, assembly: SavedAssembly): boolean {
  const missing = missingOf(assembly);
  if (missing !== 1) return missing < 1;
  return !fillsVolume(context.save, assembly) && isRested(context, assembly);
}

/** A creature whose last part was left to the player. The next scan on its layer gives it. */
export const leftByNight = (context: RequestContext, layer: Layer): SavedAssembly | null =>
  Object.values(context.save.assemblies).find(
    (assembly) =>
      assembly.layerId === layer.id &&
      missingOf(assembly) === 1 &&
      fillsVolume(context.save, assembly) &&
      isRested(context, assembly),
  ) ?? null;
