import type { SavedAssembly } from '../store/playerSave.ts';
import { partsAsSpares } from '../store/saveTable.ts';
import { genusById } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';
import { isFoundByOthers } from './lastParts.ts';
import { receiveFind } from './receiveCreature.ts';
import type { RequestContext } from './requestContext.ts';

/**
 * Completes a creature as if others had found the missing parts. The app shows the card when the
 * map opens.
 */
export function completeAssembly(context: RequestContext, assembly: SavedAssembly): void {
  const { save } = context;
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
  const { card } = receiveFind(context, find, { way: 'overnight', parts: required });
  // After a guest has signed in, some parts may be there twice.
  const more = assembly.parts.slice(required.length);
  save.creatures[genus.id]!.samples.push(...partsAsSpares(more, assembly));
  save.autoAssembled.push(card.id);
}

/** Completes creatures that have lacked a single part overnight. */
export function completeOvernight(context: RequestContext): void {
  for (const assembly of Object.values(context.save.assemblies)) {
    if (isFoundByOthers(context, assembly)) completeAssembly(context, assembly);
  }
}
