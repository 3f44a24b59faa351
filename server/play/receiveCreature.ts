import type { AlbumReport } from '../../src/contract/album.ts';
import type { Card, CardKind, EnvironmentCode, FindMoment, Tier } from '../../src/contract/card.ts';
import type { WeatherNow } from '../../src/contract/weather.ts';
import {
  deletedPlayerId,
  type PlayerSave,
  type SavedCreature,
  type SavedSample,
} from '../store/playerSave.ts';
import { mergeSaves, partsAsSpares, placeNameOf } from '../store/saveTable.ts';
import type { Spare } from '../store/sparesAway.ts';
import { randomFinish, tierRank } from '../world/finish.ts';
import { type Genus, genusById } from '../world/genera.ts';
import { type Layer, layerById } from '../world/layers.ts';
import type { Position } from '../world/position.ts';
import { addToAlbum } from './albumPages.ts';
import { creatureCard } from './cards.ts';
import { isReached } from './goals.ts';
import { count, newId, type RequestContext } from './requestContext.ts';
import { benefitOfSpare, cardKind, withFinder } from './spares.ts';
import { studyOf } from './study.ts';

// Every way to receive a creature: by a scan, overnight, as a gift, in a trade, or when a guest
// signs in.

type Way = 'scan' | 'gift' | 'overnight';

/**
 * Adds a creature to its album, and clears the goal if it was this creature. Only a scan, or a gift
 * that completes a volume, changes the current album.
 */
function settle(
  context: RequestContext,
  way: Way,
  taxonId: string,
  layerId: string,
  kind: CardKind,
) {
  const { save, game } = context;
  if (save.target?.taxonId === taxonId) {
    // The badge counts goals that the player chose and found by a scan.
    if (way === 'scan' && !save.target.suggested) count(save, 'foundGoals');
    save.target = null;
  }
  const [genus, layer] = [genusById(taxonId), layerById(layerId)];
  if (!genus || !layer) return null;
  const underWay = save.currentAlbum;
  const album = addToAlbum(context, layer, genus, kind);
  const turns = way === 'scan' || (way === 'gift' && album.closedNow);
  if (!turns) save.currentAlbum = underWay ?? save.currentAlbum;
  return game.hasAlbums ? album : null;
}

type Begun = Pick<SavedCreature, 'taxonId' | 'kind' | 'finish' | 'layerId' | 'environment'>;

function newCard(
  { save, now }: RequestContext,
  card: Begun & Partial<SavedCreature>,
): SavedCreature {
  const at = now.toISOString();
  const whole: SavedCreature = {
    ...{ id: newId('card'), copies: 1, firstFoundAt: at, lastFoundAt: at },
    ...{ lat: null, lng: null, siteId: null, weather: null, moment: null },
    ...{ gift: null, parts: [], studyStep: 1, samples: [], received: [] },
    ...card,
  };
  save.creatures[card.taxonId] = whole;
  return whole;
}

/** A creature that the player found, and where. */
export type Find = {
  genus: Genus;
  kind: CardKind;
  layer: Layer;
  environment: EnvironmentCode;
  at: Position;
  siteId: string | null;
  /** Minimum of a random finish. */
  least?: Tier;
  /** Random if not set. */
  finish?: Tier;
  weather: WeatherNow | null;
  moment: FindMoment | null;
};

const sampleKind = ({ kind }: Find) => (kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION');

/** Each site gives at most one spare a day. */
function addSample(
  context: RequestContext,
  card: SavedCreature,
  find: Find,
  finish: Tier,
): SavedSample | null {
  const site = find.siteId === null ? undefined : context.save.sites[find.siteId];
  if (!site || site.sampleDay === context.local.day) return null;
  site.sampleDay = context.local.day;
  const sample: SavedSample = {
    id: newId('sample'),
    kind: sampleKind(find),
    finish,
    foundAt: context.now.toISOString(),
    place: placeNameOf(find.siteId),
  };
  card.samples.push(sample);
  return sample;
}

function meetAgain(
  context: RequestContext,
  card: SavedCreature,
  find: Find,
  finish: Tier,
): Partial<Card> {
  const { kind, layer, environment, at, siteId, weather, moment } = find;
  card.copies += 1;
  card.lastFoundAt = context.now.toISOString();
  const giftRibbonCleared = card.gift !== null;
  card.gift = null;
  if (card.lat === null) {
    // The card came from another player. This is the player's own first find.
    const firstFoundAt = card.lastFoundAt;
    const found = { ...at, siteId, weather, moment, firstFoundAt } satisfies Partial<SavedCreature>;
    Object.assign(card, found);
  }
  if (kind === 'CONFIRMED' && card.kind !== 'CONFIRMED') {
    card.kind = kind;
    card.layerId = layer.id;
    card.environment = environment;
  }
  const previous = card.finish;
  const finishUpgraded = tierRank(finish) > tierRank(previous);
  if (finishUpgraded) card.finish = finish;
  const sample = addSample(context, card, find, finish);
  return {
    isDuplicate: true,
    finishUpgraded,
    previousFinish: finishUpgraded ? previous : null,
    giftRibbonCleared,
    sample: {
      added: sample !== null,
      study: studyOf(card),
      sampleId: sample?.id ?? null,
      kind: sampleKind(find),
      finish,
    },
  };
}

const metFirst: Partial<Card> = {
  isDuplicate: false,
  finishUpgraded: false,
  previousFinish: null,
  giftRibbonCleared: false,
  sample: null,
};

/** Adds a find: as a new card, or as one more copy. */
export function receiveFind(
  context: RequestContext,
  find: Find,
  { way, parts = [] }: { way: 'scan' | 'overnight'; parts?: string[] },
): { card: Card; album: AlbumReport | null } {
  const { genus, kind, layer, environment, at, siteId, weather, moment } = find;
  const finish = find.finish ?? randomFinish(context.chance, find.least);
  const owned = context.save.creatures[genus.id];
  const told = owned ? meetAgain(context, owned, find, finish) : metFirst;
  const found = { taxonId: genus.id, kind, layerId: layer.id, environment, finish };
  const card = owned ?? newCard(context, { ...found, ...at, siteId, weather, moment, parts });
  const album = settle(context, way, genus.id, layer.id, kind);
  return { card: { ...creatureCard(context, card), ...told }, album };
}

type Received = {
  outcome: 'newCard' | 'gold' | 'sample' | 'brighter';
  previousFinish: Tier | null;
  album: AlbumReport | null;
};

/** Adds a spare from another player: as a new card, a better card, or a sample to study. */
export function receiveSpare(
  context: RequestContext,
  { taxonId, sample, found }: Spare & { taxonId: string },
  giver: { id: string | null; way?: 'trade' },
): Received {
  const { save, now } = context;
  const kind = cardKind(sample);
  const need = benefitOfSpare(save, taxonId, sample.kind);
  const gift = { ...(giver.way && { kind: giver.way }), fromId: giver.id ?? deletedPlayerId };
  const received = withFinder(sample, giver.id);
  const inAlbum = () => settle(context, 'gift', taxonId, found.layerId, kind);

  const owned = save.creatures[taxonId];
  if (!owned) {
    // The card replaces an unfinished creature. Its parts become samples.
    const begun = save.assemblies[taxonId];
    const samples = begun ? partsAsSpares(begun.parts, begun) : [];
    delete save.assemblies[taxonId];
    const { finish } = sample;
    newCard(context, { taxonId, kind, finish, ...found, gift, samples, received: [received] });
    return { outcome: 'newCard', previousFinish: null, album: inAlbum() };
  }

  owned.copies += 1;
  // On the other side of a trade, `now` is rounded down to the hour.
  if (now.toISOString() > owned.lastFoundAt) owned.lastFoundAt = now.toISOString();
  const isBrighter = tierRank(sample.finish) > tierRank(owned.finish);
  const previousFinish = isBrighter ? owned.finish : null;
  if (isBrighter) owned.finish = sample.finish;
  if (need === 'gold') {
    Object.assign(owned, { kind, ...found, gift } satisfies Partial<SavedCreature>);
    owned.received.push(received);
    return { outcome: 'gold', previousFinish, album: inAlbum() };
  }
  owned.samples.push(received);
  return { outcome: isBrighter ? 'brighter' : 'sample', previousFinish, album: null };
}

/** Merges a guest's save into the existing account that the guest signs in to. */
export function receiveGuest(account: PlayerSave, guest: PlayerSave): PlayerSave {
  const save = mergeSaves(account, guest);
  if (save.target && isReached(save, save.target.taxonId)) save.target = null;
  return save;
}
