import type { AlbumReport } from '../../src/contract/album.ts';
import type { Card, EnvironmentCode, FindMoment, Kind, Tier } from '../../src/contract/card.ts';
import type { WeatherNow } from '../../src/contract/weather.ts';
import {
  nobody,
  type PlayerSave,
  type SavedCreature,
  type SavedSample,
} from '../store/playerSave.ts';
import { mergeSaves, partsAsSpares, placeNameOf } from '../store/saveTable.ts';
import type { Spare } from '../store/sparesAway.ts';
import { drawFinish, tierRank } from '../world/finish.ts';
import { type Genus, genusById } from '../world/genera.ts';
import { type Layer, layerById } from '../world/layers.ts';
import type { Position } from '../world/position.ts';
import { addToAlbum } from './albumPages.ts';
import { creatureCard } from './cards.ts';
import { isReached } from './goals.ts';
import { cardKind, needOf, withFinder } from './spares.ts';
import { studyOf } from './study.ts';
import { count, newId, type Turn } from './turn.ts';

// However a creature comes, it comes in here: by a scan, overnight, out of a gift, by a swap, or with a guest.

/** A scan's find is told at once, a gift once its box is open. What comes overnight shows by itself. */
type Way = 'scan' | 'gift' | 'overnight';

/**
 * Its album has a place for it, and nobody is led to it any more. Only a scan turns to another album, or whatever
 * has filled a volume: that is shown.
 */
function settle(turn: Turn, way: Way, taxonId: string, layerId: string, kind: Kind) {
  const { save, game } = turn;
  if (save.target?.taxonId === taxonId) {
    // The badge is for those that were found where the goal has led.
    if (way === 'scan' && !save.target.suggested) count(save, 'foundGoals');
    save.target = null;
  }
  const [genus, layer] = [genusById(taxonId), layerById(layerId)];
  if (!genus || !layer) return null;
  const underWay = save.currentAlbum;
  const album = addToAlbum(turn, layer, genus, kind);
  const turns = way === 'scan' || (way === 'gift' && album.closedNow);
  if (!turns) save.currentAlbum = underWay ?? save.currentAlbum;
  return game.hasAlbums ? album : null;
}

type Begun = Pick<SavedCreature, 'taxonId' | 'kind' | 'finish' | 'layerId' | 'environment'>;

function newCard({ save, now }: Turn, card: Begun & Partial<SavedCreature>): SavedCreature {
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

/** One creature that the ground gave, and where. */
export type Find = {
  genus: Genus;
  kind: Kind;
  layer: Layer;
  environment: EnvironmentCode;
  at: Position;
  siteId: string | null;
  /** Its finish is drawn by chance, but never plainer. */
  least?: Tier;
  /** Drawn by chance when it is not set. */
  finish?: Tier;
  weather: WeatherNow | null;
  moment: FindMoment | null;
};

const sampleKind = ({ kind }: Find) => (kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION');

/** Each site gives one spare a day. */
function addSample(turn: Turn, card: SavedCreature, find: Find, finish: Tier): SavedSample | null {
  const site = find.siteId === null ? undefined : turn.save.sites[find.siteId];
  if (!site || site.sampleDay === turn.local.day) return null;
  site.sampleDay = turn.local.day;
  const sample: SavedSample = {
    id: newId('sample'),
    kind: sampleKind(find),
    finish,
    foundAt: turn.now.toISOString(),
    place: placeNameOf(find.siteId),
  };
  card.samples.push(sample);
  return sample;
}

function meetAgain(turn: Turn, card: SavedCreature, find: Find, finish: Tier): Partial<Card> {
  const { kind, layer, environment, at, siteId, weather, moment } = find;
  card.copies += 1;
  card.lastFoundAt = turn.now.toISOString();
  const giftRibbonCleared = card.gift !== null;
  card.gift = null;
  if (card.lat === null) {
    // Others had given it: this is the player's own first find.
    Object.assign(card, { ...at, siteId, weather, moment, firstFoundAt: card.lastFoundAt });
  }
  if (kind === 'CONFIRMED' && card.kind !== 'CONFIRMED') {
    Object.assign(card, { kind, layerId: layer.id, environment });
  }
  const previous = card.finish;
  const finishUpgraded = tierRank(finish) > tierRank(previous);
  if (finishUpgraded) card.finish = finish;
  const sample = addSample(turn, card, find, finish);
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

/** The ground gives a creature, or one more copy of it. */
export function receiveFind(
  turn: Turn,
  find: Find,
  { way, parts = [] }: { way: 'scan' | 'overnight'; parts?: string[] },
): { card: Card; album: AlbumReport | null } {
  const { genus, kind, layer, environment, at, siteId, weather, moment } = find;
  const finish = find.finish ?? drawFinish(turn.chance, find.least);
  const owned = turn.save.creatures[genus.id];
  const told = owned ? meetAgain(turn, owned, find, finish) : metFirst;
  const found = { taxonId: genus.id, kind, layerId: layer.id, environment, finish };
  const card = owned ?? newCard(turn, { ...found, ...at, siteId, weather, moment, parts });
  const album = settle(turn, way, genus.id, layer.id, kind);
  return { card: { ...creatureCard(turn, card), ...told }, album };
}

type Received = {
  outcome: 'newCard' | 'gold' | 'sample' | 'brighter';
  previousFinish: Tier | null;
  album: AlbumReport | null;
};

/** Whoever is given a creature gets its card, a better one, or a sample to study. */
export function receiveSpare(
  turn: Turn,
  { taxonId, sample, found }: Spare & { taxonId: string },
  giver: { id: string | null; way?: 'trade' },
): Received {
  const { save, now } = turn;
  const kind = cardKind(sample);
  const need = needOf(save, taxonId, sample.kind);
  const gift = { ...(giver.way && { kind: giver.way }), fromId: giver.id ?? nobody };
  const received = withFinder(sample, giver.id);
  const inAlbum = () => settle(turn, 'gift', taxonId, found.layerId, kind);

  const owned = save.creatures[taxonId];
  if (!owned) {
    // A rare creature that was begun in parts is whole now.
    const begun = save.assemblies[taxonId];
    const samples = begun ? partsAsSpares(begun.parts, begun) : [];
    delete save.assemblies[taxonId];
    const { finish } = sample;
    newCard(turn, { taxonId, kind, finish, ...found, gift, samples, received: [received] });
    return { outcome: 'newCard', previousFinish: null, album: inAlbum() };
  }

  owned.copies += 1;
  // In somebody else's trade `now` is only the full hour.
  if (now.toISOString() > owned.lastFoundAt) owned.lastFoundAt = now.toISOString();
  const isBrighter = tierRank(sample.finish) > tierRank(owned.finish);
  const previousFinish = isBrighter ? owned.finish : null;
  if (isBrighter) owned.finish = sample.finish;
  if (need === 'gold') {
    Object.assign(owned, { kind, ...found, gift });
    owned.received.push(received);
    return { outcome: 'gold', previousFinish, album: inAlbum() };
  }
  owned.samples.push(received);
  return { outcome: isBrighter ? 'brighter' : 'sample', previousFinish, album: null };
}

/** A guest signs in to an account that existed before, and brings along what was found. */
export function receiveGuest(account: PlayerSave, guest: PlayerSave): PlayerSave {
  const save = mergeSaves(account, guest);
  if (save.target && isReached(save, save.target.taxonId)) save.target = null;
  return save;
}
