import type { CardKind } from '../../src/contract/card.ts';
import { HttpError } from '../http/httpError.ts';
import { receiveGroundCard, receivePart } from '../play/finds.ts';
import { rockCardKey } from '../play/groundCards.ts';
import { receiveFind } from '../play/receiveCreature.ts';
import type { RequestContext } from '../play/requestContext.ts';
import { completeAssembly } from '../play/whileAway.ts';
import type { SavedCreature, SavedSite } from '../store/playerSave.ts';
import { newSavedSite } from '../store/saveTable.ts';
import { layerOfAlbum, volumeInProgress } from '../world/albums.ts';
import { candidatesOf, isAssembled } from '../world/candidates.ts';
import { type Genus, genera, genusById } from '../world/genera.ts';
import { nearestFossilGround } from '../world/ground.ts';
import { layerById, layers } from '../world/layers.ts';
import { type Site, sitesNear } from '../world/sites.ts';

const widestM = 20_000;

function findOf({ save }: RequestContext, genus: Genus, kind: CardKind = 'INFERRED') {
  const layer = layerById(genus.layerId)!;
  const { lat, lng } = save.position ?? genus.site;
  const [{ environment }] = layer.rocks as [(typeof layer.rocks)[number]];
  const found = { siteId: null, weather: null, moment: null };
  return { genus, kind, layer, environment, at: { lat, lng }, ...found };
}

export function receive(context: RequestContext, genus: Genus, kind?: CardKind): void {
  if (context.save.creatures[genus.id]) return;
  const find = findOf(context, genus, kind);
  delete context.save.assemblies[genus.id];
  receiveFind(context, find, { way: 'scan' });
}

/** Gives the player every creature, a third of them as real finds. */
export function receiveAllCreatures(context: RequestContext): void {
  for (const [i, genus] of genera.entries()) {
    receive(context, genus, i % 3 === 0 ? 'CONFIRMED' : 'INFERRED');
  }
}

/** Returns `count` creatures of the player, and adds some if there are too few. */
export function findCreatures(context: RequestContext, count: number): SavedCreature[] {
  const { creatures } = context.save;
  for (const genus of genera) {
    if (Object.keys(creatures).length >= count) break;
    receive(context, genus);
  }
  return Object.values(creatures).slice(0, count);
}

/** The state of a site after one scan, or after its last one. */
export function readBefore(site: Site, at: string, whole: boolean): SavedSite {
  const found = candidatesOf(site.id, site, site.ground, site.isArea, 0);
  const done = whole ? found : found.slice(0, 1);
  return {
    ...newSavedSite(at),
    scans: done.length,
    done: done.map(({ ordinal, genus }) => ({ ordinal, taxonId: genus.id, samples: 1 })),
    completedAt: whole ? at : null,
    walkedM: 800,
  };
}

/** Completes the nearest sites, and adds their place and rock cards. */
export function receivePlaces(context: RequestContext, count: number): void {
  const from = context.save.position;
  if (!from) throw new HttpError(409, 'NO_POSITION');
  for (const { site } of sitesNear(from, widestM, count)) {
    const { ground } = site;
    context.save.sites[site.id] = readBefore(site, context.now.toISOString(), true);
    receiveGroundCard(context, 'PLACE', site.id, site, site.id);
    if (ground) receiveGroundCard(context, 'STRATUM', rockCardKey(ground), site, site.id);
  }
}

/** Fills the current volume except for one cell. Returns the missing creature. */
export function fillAlbum(context: RequestContext): { missing: string } {
  const { save } = context;
  const here = save.position && nearestFossilGround(save.position).ground.layer;
  const layer = layerOfAlbum(save.currentAlbum ?? '') ?? here ?? layers[0]!;
  const cellsOf = () => save.albums[save.currentAlbum ?? '']?.cells ?? {};
  const volume = volumeInProgress(layer.id, cellsOf());
  const missing = volume?.genera.filter(({ id }) => !cellsOf()[id]) ?? [];
  const last = missing.pop();
  if (!last) throw new HttpError(409, 'ALBUM_FULL');
  for (const genus of missing) receive(context, genus);
  return { missing: last.id };
}

/** Completes a rare creature, as if others had found its parts just now. */
export function completeCreature(context: RequestContext): { completed: string } {
  const { save } = context;
  const rare = genera.find(({ id, tier }) => isAssembled(tier) && !save.creatures[id]);
  const begun = Object.values(save.assemblies)[0];
  const genus = begun ? genusById(begun.taxonId) : rare;
  if (!genus) throw new HttpError(409, 'ALL_COMPLETE');
  completeAssembly(context, begun ?? receivePart(context, findOf(context, genus)).assembly);
  return { completed: genus.id };
}
