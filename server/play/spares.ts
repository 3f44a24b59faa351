import type { AlbumReport } from '../../src/contract/album.ts';
import type {
  FriendNeed,
  GiftGenus,
  GiftOrigin,
  GiftSample,
  SampleKind,
} from '../../src/contract/gifts.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import {
  nobody,
  type PlayerSave,
  type SavedCreature,
  type SavedSample,
} from '../store/playerSave.ts';
import { partsAsSpares } from '../store/saveTable.ts';
import type { Spare } from '../store/sparesAway.ts';
import { tierRank } from '../world/finish.ts';
import { genusById, genusName } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';
import { addToAlbum } from './albumPages.ts';
import { type Names, nameOf } from './names.ts';
import { newId, type Turn } from './turn.ts';

export function giftGenus(taxonId: string, lang: Turn['lang']): GiftGenus {
  const genus = genusById(taxonId)!;
  return {
    cardKey: taxonId,
    name: genusName(genus, lang),
    figure: silhouetteOf(genus),
    age: { firstMa: genus.firstMa, lastMa: genus.lastMa },
  };
}

const monthOf = ({ foundAt }: SavedSample) => foundAt.slice(0, 7);

const placeOf = ({ place }: SavedSample, { lang }: Names): GiftOrigin['place'] =>
  place && { level: 'site', name: place[lang], country: null };

/** Where a spare comes from, as whoever has received it reads it. */
export const originOf = (names: Names, sample: SavedSample): GiftOrigin => ({
  kind: sample.kind,
  finish: sample.finish,
  scanner: nameOf(names, sample.scannerId ?? null),
  place: placeOf(sample, names),
  month: monthOf(sample),
});

export const sampleRecord = (names: Names, sample: SavedSample): GiftSample => ({
  ...originOf(names, sample),
  sampleId: sample.id,
  foundAt: sample.foundAt,
  scannedBySelf: sample.scannerId === undefined,
});

/** The plainest spare, and of those the one found first: the one that is missed least. */
export const plainest = (samples: readonly SavedSample[]): SavedSample | null =>
  [...samples].sort(
    (a, b) =>
      Number(a.kind === 'FIND') - Number(b.kind === 'FIND') ||
      tierRank(a.finish) - tierRank(b.finish) ||
      a.foundAt.localeCompare(b.foundAt),
  )[0] ?? null;

export const holderOf = (save: PlayerSave, sampleId: string): SavedCreature | null =>
  Object.values(save.creatures).find(({ samples }) => samples.some(({ id }) => id === sampleId)) ??
  null;

/** The card may tell of a real find in another layer, where a reconstruction has no place. */
function layerFor(
  { taxonId, kind, layerId, environment }: SavedCreature,
  sample: SavedSample,
): Pick<Spare['found'], 'layerId' | 'environment'> {
  const home = layerById(genusById(taxonId)?.layerId ?? '');
  if (!home || sample.kind === 'FIND' || kind !== 'CONFIRMED') return { layerId, environment };
  return { layerId: home.id, environment: home.rocks[0]!.environment };
}

/**
 * Takes a spare out of the pouch; null when it does not lie there. What leaves the pouch may come to anybody: it
 * keeps the month and the name of the place.
 */
export function takeSpare(
  save: PlayerSave,
  sampleId: string,
): (Spare & { taxonId: string }) | null {
  const card = holderOf(save, sampleId);
  const sample = card?.samples.find(({ id }) => id === sampleId);
  if (!card || !sample) return null;
  card.samples = card.samples.filter((other) => other !== sample);
  return {
    taxonId: card.taxonId,
    sample: { ...sample, foundAt: monthOf(sample) },
    found: layerFor(card, sample),
  };
}

export function putSpareBack(save: PlayerSave, taxonId: string, { sample }: Spare): void {
  save.creatures[taxonId]?.samples.push(sample);
}

/** What a spare would bring to a player who receives it; null when it is only one more sample. */
export function needOf(
  save: PlayerSave,
  taxonId: string,
  kind: SampleKind,
): 'missing' | 'gold' | null {
  const owned = save.creatures[taxonId];
  if (!owned) return 'missing';
  return kind === 'FIND' && owned.kind !== 'CONFIRMED' ? 'gold' : null;
}

/** What a player could give somebody from the spares in the pouch. */
export function giveable({ save, lang }: Turn, other: PlayerSave) {
  const cards = Object.values(save.creatures).filter(({ samples }) => samples.length > 0);
  const needs = cards.flatMap(({ id: cardId, taxonId, samples }): FriendNeed[] => {
    const levels = samples.map(({ kind }) => needOf(other, taxonId, kind));
    const level = levels.includes('missing') ? 'missing' : levels.includes('gold') ? 'gold' : null;
    return level ? [{ cardId, genus: giftGenus(taxonId, lang), level }] : [];
  });
  return { needs, canGiftOther: cards.length > needs.length };
}

type Giver = { id: string | null; way?: 'trade' };

/** Whose find it was stays known however often it is given on. */
export const withFinder = (sample: SavedSample, giverId: string | null): SavedSample => ({
  ...sample,
  scannerId: sample.scannerId ?? giverId ?? nobody,
});

type Received = {
  outcome: 'newCard' | 'gold' | 'sample' | 'brighter';
  card: SavedCreature;
  previousFinish: SavedCreature['finish'] | null;
  album: AlbumReport | null;
};

/** A gift fills its cell, but the album that the player is filling stays the current one. */
function inItsAlbum(turn: Turn, { taxonId, layerId, kind }: SavedCreature): AlbumReport | null {
  const [genus, layer] = [genusById(taxonId), layerById(layerId)];
  if (!genus || !layer || !turn.game.hasAlbums) return null;
  const { currentAlbum } = turn.save;
  const report = addToAlbum(turn, layer, genus, kind);
  turn.save.currentAlbum = currentAlbum ?? turn.save.currentAlbum;
  return report;
}

/** Whoever is given a creature gets its card, a better one, or a sample to study. */
export function receiveSpare(
  turn: Turn,
  taxonId: string,
  { sample, found }: Spare,
  giver: Giver,
): Received {
  const { save, now } = turn;
  const kind = sample.kind === 'FIND' ? 'CONFIRMED' : 'INFERRED';
  const need = needOf(save, taxonId, sample.kind);
  const owned = save.creatures[taxonId];
  const begun = save.assemblies[taxonId];
  const gift = { ...(giver.way && { kind: giver.way }), fromId: giver.id ?? nobody };
  const received = withFinder(sample, giver.id);

  if (!owned) {
    const at = now.toISOString();
    const card: SavedCreature = {
      id: newId('card'),
      taxonId,
      kind,
      ...found,
      lat: null,
      lng: null,
      siteId: null,
      copies: 1,
      firstFoundAt: at,
      lastFoundAt: at,
      finish: sample.finish,
      weather: null,
      moment: null,
      gift,
      parts: [],
      studyStep: 1,
      // A rare creature that was begun in parts is whole now.
      samples: begun ? partsAsSpares(begun.parts, begun) : [],
      received: [received],
    };
    save.creatures[taxonId] = card;
    delete save.assemblies[taxonId];
    return { outcome: 'newCard', card, previousFinish: null, album: inItsAlbum(turn, card) };
  }

  owned.copies += 1;
  owned.lastFoundAt = now.toISOString();
  const isBrighter = tierRank(sample.finish) > tierRank(owned.finish);
  const previousFinish = isBrighter ? owned.finish : null;
  if (isBrighter) owned.finish = sample.finish;
  if (need === 'gold') {
    Object.assign(owned, { kind, ...found, gift });
    owned.received.push(received);
    return { outcome: 'gold', card: owned, previousFinish, album: inItsAlbum(turn, owned) };
  }
  owned.samples.push(received);
  return { outcome: isBrighter ? 'brighter' : 'sample', card: owned, previousFinish, album: null };
}
