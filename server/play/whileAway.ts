import type { SavedAssembly } from '../store/playerSave.ts';
import { partsAsSpares } from '../store/saveTable.ts';
import { localMoment } from '../world/days.ts';
import { genusById } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';
import { addToAlbum } from './albumPages.ts';
import { receiveCreature } from './finds.ts';
import type { Turn } from './turn.ts';

const mostMissing = 1;
const nightMs = 6 * 3600 * 1000;

/** Somebody else finds what is missing. The player hears of it at the next look at the map. */
export function completeAssembly(turn: Turn, assembly: SavedAssembly): void {
  const { save } = turn;
  const [genus, layer] = [genusById(assembly.taxonId), layerById(assembly.layerId)];
  if (!genus || !layer) return;
  const { kind, lat, lng, siteId, required } = assembly;
  delete save.assemblies[genus.id];
  const find = {
    genus,
    kind,
    layer,
    environment: layer.rocks[0]!.environment,
    at: { lat, lng },
    siteId,
    weather: null,
    moment: null,
  };
  const card = receiveCreature(turn, find, required);
  // A guest who signs in brings parts that the account has already.
  const more = assembly.parts.slice(required.length);
  save.creatures[genus.id]!.samples.push(...partsAsSpares(more, assembly));
  // The album that the player is filling stays open.
  const { currentAlbum } = save;
  addToAlbum(turn, layer, genus, kind);
  save.currentAlbum = currentAlbum;
  save.autoAssembled.push(card.id);
}

/** A creature that lacked a single part in the evening is whole in the morning. */
export function completeOvernight(turn: Turn): void {
  const { save, now, local } = turn;
  const isFromYesterday = ({ updatedAt }: SavedAssembly) => {
    const at = new Date(updatedAt);
    const isRested = now.getTime() - at.getTime() > nightMs;
    return isRested && localMoment(at, save.timezone).day < local.day;
  };
  for (const assembly of Object.values(save.assemblies)) {
    const missing = assembly.required.length - assembly.parts.length;
    const isWhole = missing <= 0 || (missing <= mostMissing && isFromYesterday(assembly));
    if (isWhole) completeAssembly(turn, assembly);
  }
}
