import type { PlayerSave, SavedAssembly } from '../store/playerSave.ts';
import { albumKeyOf, putInAlbum } from '../world/albums.ts';
import { localMoment } from '../world/days.ts';
import { type Layer, layerById } from '../world/layers.ts';
import type { Turn } from './turn.ts';

const nightMs = 6 * 3600 * 1000;

const missingOf = ({ required, parts }: SavedAssembly) => required.length - parts.length;

/** It lacked a single part in the evening, and now it is morning. */
function isDue({ save, now, local }: Turn, assembly: SavedAssembly): boolean {
  if (missingOf(assembly) !== 1) return false;
  const at = new Date(assembly.updatedAt);
  const isRested = now.getTime() - at.getTime() > nightMs;
  return isRested && localMoment(at, save.timezone).day < local.day;
}

function fillsVolume({ albums }: PlayerSave, { taxonId, layerId, kind }: SavedAssembly): boolean {
  const layer = layerById(layerId);
  const album = layer && albums[albumKeyOf(layer)];
  return album ? putInAlbum(layerId, album, taxonId, kind).closedNow : false;
}

/** Others find the last part overnight, unless it fills a volume: the player has to be there for that. */
export const isFoundByOthers = (turn: Turn, assembly: SavedAssembly): boolean =>
  missingOf(assembly) <= 0 || (isDue(turn, assembly) && !fillsVolume(turn.save, assembly));

/** The creature whose last part the night has left to the player: it comes with the next scan on its layer. */
export const leftByNight = (turn: Turn, layer: Layer): SavedAssembly | null =>
  Object.values(turn.save.assemblies).find(
    (assembly) =>
      assembly.layerId === layer.id && fillsVolume(turn.save, assembly) && isDue(turn, assembly),
  ) ?? null;
