import type { SavedAssembly } from '../store/playerSave.ts';
import { partsAsSpares } from '../store/saveTable.ts';
import { genusById } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';
import { receiveFind } from './arrivals.ts';
import { isFoundByOthers } from './lastParts.ts';
import type { Turn } from './turn.ts';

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
  const { card } = receiveFind(turn, find, { way: 'overnight', parts: required });
  // A guest who signs in brings parts that the account has already.
  const more = assembly.parts.slice(required.length);
  save.creatures[genus.id]!.samples.push(...partsAsSpares(more, assembly));
  save.autoAssembled.push(card.id);
}

/** A creature that lacked a single part in the evening is whole in the morning. */
export function completeOvernight(turn: Turn): void {
  for (const assembly of Object.values(turn.save.assemblies)) {
    if (isFoundByOthers(turn, assembly)) completeAssembly(turn, assembly);
  }
}
