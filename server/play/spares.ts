import type { CardKind } from '../../src/contract/card.ts';
import type {
  FriendNeed,
  GiftGenus,
  GiftOrigin,
  GiftSample,
  SampleKind,
} from '../../src/contract/gifts.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import {
  deletedPlayerId,
  type PlayerSave,
  type SavedCreature,
  type SavedSample,
} from '../store/playerSave.ts';
import type { PlayerSummary } from '../store/players.ts';
import type { Spare } from '../store/sparesAway.ts';
import { monthThere } from '../world/days.ts';
import { tierRank } from '../world/finish.ts';
import { genusById, genusName } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';
import { ageOf } from './cards.ts';
import { type Names, nameOf } from './names.ts';
import type { RequestContext } from './requestContext.ts';

type Creatures = Pick<PlayerSave, 'creatures'>;
type Kinds = Pick<PlayerSummary['save'], 'creatures'>;
type Reader = Pick<RequestContext, 'lang'> & { save: Creatures };

/**
 * The creature of a gift or trade, with the age on the player's own card. If the spare would give a
 * new or better card, the age is that card's.
 */
export function giftGenus(
  { save, lang }: Reader,
  taxonId: string,
  spare: Pick<Spare, 'sample' | 'found'> | null = null,
): GiftGenus {
  const genus = genusById(taxonId)!;
  const own = save.creatures[taxonId] ?? { taxonId, kind: 'INFERRED', layerId: genus.layerId };
  const brings = spare && benefitOfSpare(save, taxonId, spare.sample.kind) && spare;
  return {
    cardKey: taxonId,
    name: genusName(genus, lang),
    figure: silhouetteOf(genus),
    age: ageOf(brings ? { taxonId, kind: cardKind(brings.sample), ...brings.found } : own),
  };
}

export const cardKind = ({ kind }: SavedSample): CardKind =>
  kind === 'FIND' ? 'CONFIRMED' : 'INFERRED';

/** A spare from another player, or one that came back, has only the month. */
const monthOf = ({ foundAt }: SavedSample, { timezone }: Pick<PlayerSave, 'timezone'>) =>
  foundAt.length > 7 ? monthThere(foundAt, timezone) : foundAt;

const placeOf = ({ place }: SavedSample, { lang }: Names): GiftOrigin['place'] =>
  place && { level: 'site', name: place[lang], country: null };

/** The origin of a spare, as its receiver sees it. */
export const originOf = (names: Names, sample: SavedSample): GiftOrigin => ({
  kind: sample.kind,
  finish: sample.finish,
  scanner: nameOf(names, sample.scannerId ?? null),
  place: placeOf(sample, names),
  month: sample.foundAt.slice(0, 7),
});

export const sampleRecord = (
  context: Names & Pick<RequestContext, 'save'>,
  sample: SavedSample,
): GiftSample => ({
  ...originOf(context, sample),
  month: monthOf(sample, context.save),
  sampleId: sample.id,
  foundAt: sample.foundAt,
  scannedBySelf: sample.scannerId === undefined,
});

/**
 * The least valuable spare: reconstructions first, then the plainest finish, then the oldest find.
 */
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

/**
 * The card may show a real find from another layer. A reconstruction belongs to the creature's own
 * layer.
 */
function layerFor(
  { taxonId, kind, layerId, environment }: SavedCreature,
  sample: SavedSample,
): Pick<Spare['found'], 'layerId' | 'environment'> {
  const home = layerById(genusById(taxonId)?.layerId ?? '');
  if (!home || sample.kind === 'FIND' || kind !== 'CONFIRMED') return { layerId, environment };
  return { layerId: home.id, environment: home.rocks[0]!.environment };
}

/**
 * Removes a spare from the pouch, or returns null if it is not there. Anybody may receive it, so it
 * keeps only the month and the name of the place.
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
    sample: { ...sample, foundAt: monthOf(sample, save) },
    found: layerFor(card, sample),
  };
}

export function putSpareBack(save: PlayerSave, taxonId: string, { sample }: Spare): void {
  save.creatures[taxonId]?.samples.push(sample);
}

/** The benefit of a spare for its receiver, or null if it is only one more sample. */
export function benefitOfSpare(
  save: Kinds,
  taxonId: string,
  kind: SampleKind,
): 'missing' | 'gold' | null {
  const owned = save.creatures[taxonId];
  if (!owned) return 'missing';
  return kind === 'FIND' && owned.kind !== 'CONFIRMED' ? 'gold' : null;
}

/** Creatures that the player could give from the spares in the pouch. */
export function giveable(context: RequestContext, other: Kinds) {
  const { save } = context;
  const cards = Object.values(save.creatures).filter(({ samples }) => samples.length > 0);
  const needs = cards.flatMap(({ id: cardId, taxonId, samples }): FriendNeed[] => {
    const levels = samples.map(({ kind }) => benefitOfSpare(other, taxonId, kind));
    const level = levels.includes('missing') ? 'missing' : levels.includes('gold') ? 'gold' : null;
    return level ? [{ cardId, genus: giftGenus(context, taxonId), level }] : [];
  });
  return { needs, canGiftOther: cards.length > needs.length };
}

/** Records the finder, unless the spare already has one from an earlier gift. */
export const withFinder = (sample: SavedSample, giverId: string | null): SavedSample => ({
  ...sample,
  scannerId: sample.scannerId ?? giverId ?? deletedPlayerId,
});
