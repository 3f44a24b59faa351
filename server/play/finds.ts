import type { Card, EnvironmentCode, FindMoment, Kind, Tier } from '../../src/contract/card.ts';
import type { WeatherNow } from '../../src/contract/weather.ts';
import type {
  SavedAssembly,
  SavedCreature,
  SavedGroundCard,
  SavedSample,
} from '../store/playerSave.ts';
import { placeNameOf } from '../store/saveTable.ts';
import { drawFinish, tierRank } from '../world/finish.ts';
import type { Genus } from '../world/genera.ts';
import type { Layer } from '../world/layers.ts';
import { partsOf } from '../world/parts.ts';
import type { Position } from '../world/position.ts';
import { creatureCard } from './cards.ts';
import { studyOf } from './study.ts';
import { newId, type Turn } from './turn.ts';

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

function newCreature({ now, chance }: Turn, find: Find, parts: string[]): SavedCreature {
  const at = now.toISOString();
  return {
    id: newId('card'),
    taxonId: find.genus.id,
    kind: find.kind,
    lat: find.at.lat,
    lng: find.at.lng,
    siteId: find.siteId,
    copies: 1,
    firstFoundAt: at,
    lastFoundAt: at,
    finish: find.finish ?? drawFinish(chance, find.least),
    layerId: find.layer.id,
    environment: find.environment,
    weather: find.weather,
    moment: find.moment,
    gift: null,
    parts,
    studyStep: 1,
    samples: [],
    received: [],
  };
}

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

function meetAgain(turn: Turn, card: SavedCreature, find: Find): Card {
  card.copies += 1;
  card.lastFoundAt = turn.now.toISOString();
  const cleared = card.gift !== null;
  card.gift = null;
  if (card.lat === null) {
    // Others had given it: this is the player's own first find.
    const { at, siteId, weather, moment } = find;
    Object.assign(card, { ...at, siteId, weather, moment, firstFoundAt: card.lastFoundAt });
  }
  if (find.kind === 'CONFIRMED' && card.kind !== 'CONFIRMED') {
    const { kind, layer, environment } = find;
    Object.assign(card, { kind, layerId: layer.id, environment });
  }
  const finish = find.finish ?? drawFinish(turn.chance, find.least);
  const previous = card.finish;
  const upgraded = tierRank(finish) > tierRank(previous);
  if (upgraded) card.finish = finish;
  const sample = addSample(turn, card, find, finish);
  return {
    ...creatureCard(turn, card),
    isDuplicate: true,
    finishUpgraded: upgraded,
    previousFinish: upgraded ? previous : null,
    giftRibbonCleared: cleared,
    sample: {
      added: sample !== null,
      study: studyOf(card),
      sampleId: sample?.id ?? null,
      kind: sampleKind(find),
      finish,
    },
  };
}

/** Adds the creature to the collection, or one more copy of it. */
export function receiveCreature(turn: Turn, find: Find, parts: string[] = []): Card {
  const { save } = turn;
  const { genus } = find;
  const owned = save.creatures[genus.id];
  if (owned) return meetAgain(turn, owned, find);
  const card = newCreature(turn, find, parts);
  save.creatures[genus.id] = card;
  return {
    ...creatureCard(turn, card),
    isDuplicate: false,
    finishUpgraded: false,
    previousFinish: null,
    giftRibbonCleared: false,
    sample: null,
  };
}

/** Adds one part of a rare creature. It is whole when nothing is missing. */
export function receivePart(
  turn: Turn,
  find: Find,
): { assembly: SavedAssembly; part: string; whole: boolean } {
  const { save, now } = turn;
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

/** The card of a rock or a place; null when the player has it already. */
export function receiveGroundCard(
  { save, now }: Turn,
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
