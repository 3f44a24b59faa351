import type { SavedAssembly, SavedGroundCard } from '../store/playerSave.ts';
import { partsOf } from '../world/parts.ts';
import type { Position } from '../world/position.ts';
import type { Find } from './receiveCreature.ts';
import { newId, type RequestContext } from './requestContext.ts';

/** Adds one part of a rare creature. `whole` is true if no part is missing. */
export function receivePart(
  context: RequestContext,
  find: Find,
): { assembly: SavedAssembly; part: string; whole: boolean } {
  const { save, now } = context;
  const { genus, kind, layer, at, siteId } = find;
  const assembly: SavedAssembly = save.assemblies[genus.id] ?? {
    taxonId: genus.id,
    kind,
    layerId: layer.id,
    parts: [],
    required: partsOf(genus.id, genus.group),
    ...at,
    siteId,
    updatedAt: now.toISOString(),
  };
  const part = assembly.required.find(
    (nameKey) => !assembly.parts.some((found) => found.nameKey === nameKey),
  )!;
  assembly.parts.push({ id: newId('part'), nameKey: part, siteId });
  assembly.updatedAt = now.toISOString();
  const whole = assembly.parts.length === assembly.required.length;
  if (whole) delete save.assemblies[genus.id];
  else save.assemblies[genus.id] = assembly;
  return { assembly, part, whole };
}

/** The new card of a rock or a place, or null if the player already has it. */
export function receiveGroundCard(
  { save, now }: RequestContext,
  track: SavedGroundCard['track'],
  key: string,
  at: Position,
  siteId: string | null,
): SavedGroundCard | null {
  const id = `${track}:${key}`;
  const known = save.groundCards[id];
  const foundAt = now.toISOString();
  if (known) {
    known.copies += 1;
    known.lastFoundAt = foundAt;
    return null;
  }
  const card: SavedGroundCard = {
    id: newId('card'),
    track,
    key,
    siteId,
    lat: at.lat,
    lng: at.lng,
    copies: 1,
    firstFoundAt: foundAt,
    lastFoundAt: foundAt,
  };
  save.groundCards[id] = card;
  return card;
}
