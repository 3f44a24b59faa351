import type { DatabaseSync } from 'node:sqlite';
import type { Card } from '../../src/contract/card.ts';
import type { GiftOrigin } from '../../src/contract/gifts.ts';
import { genusById } from '../world/genera.ts';
import { nobody, type PlayerSave, type SavedCreature, type SavedSample } from './playerSave.ts';
import { placeNameOf } from './saveTable.ts';
import type { Spare } from './sparesAway.ts';

// As older versions have stored it

type OldSample = Omit<SavedSample, 'place'> & { siteId?: string | null; scanner?: string | null };
type OldCreature = Omit<SavedCreature, 'samples' | 'received' | 'gift'> & {
  samples?: OldSample[];
  received?: OldSample[];
  gift?: { kind?: 'trade'; fromId?: string } | null;
};
type OldBox = {
  origin: GiftOrigin;
  from?: string | null;
  finderId?: string | null;
  siteId?: string | null;
};
type OldSave = Omit<PlayerSave, 'creatures'> & { creatures: Record<string, OldCreature> };
type OldSpare = { sample: OldSample; found: Spare['found'] };
type OldAnswer = { card: Card };

/** Whoever found a spare is known by id. Of what others have found, the month stays. */
function sampleOf({ siteId = null, scanner = null, ...sample }: OldSample): SavedSample {
  const place = placeNameOf(siteId);
  const isOwn = scanner === null && sample.scannerId === undefined;
  if (isOwn) return { ...sample, place };
  const { foundAt, scannerId = nobody } = sample;
  return { ...sample, foundAt: foundAt.slice(0, 7), place, scannerId };
}

/** A received card had its giver's place, and no site. */
function creatureOf({ samples = [], received = [], gift = null, ...card }: OldCreature) {
  const isGivers = gift !== null || (received.length > 0 && card.siteId === null);
  return {
    ...card,
    ...(isGivers && { lat: null, lng: null }),
    gift: gift && { ...(gift.kind && { kind: gift.kind }), fromId: gift.fromId ?? nobody },
    samples: samples.map(sampleOf),
    received: received.map(sampleOf),
  } satisfies SavedCreature;
}

function boxOf({ origin, from: _, finderId, siteId = null, ...box }: OldBox) {
  const { kind, finish, month, place } = origin;
  const told = place && { en: place.name, ru: place.name };
  const sample: SavedSample = {
    id: '',
    kind,
    finish,
    foundAt: month ?? '',
    place: placeNameOf(siteId) ?? told,
    ...(finderId && { scannerId: finderId }),
  };
  return { ...box, sample };
}

/** The kept answer to a scan that has met a received card again. */
function answerOf({ card, ...answer }: OldAnswer): OldAnswer {
  const site = genusById(card.cardKey)?.site;
  const confirmed = card.confirmed && {
    ...card.confirmed,
    distance: null,
    ...(card.confirmed.locality &&
      site && { locality: { ...site, pbdbCollectionId: site.number } }),
  };
  const elsewhere = { firstLat: null, firstLng: null };
  return { ...answer, card: { ...card, ...elsewhere, ...(confirmed && { confirmed }) } };
}

/** Changes each JSON text of a column. */
function rewrite<Old>(
  database: DatabaseSync,
  { table, column, key }: { table: string; column: string; key: string },
  change: (old: Old, id: string) => object,
): void {
  const rows = database.prepare(
    `SELECT ${key} AS id, ${column} AS old FROM ${table} WHERE ${column} IS NOT NULL`,
  );
  const put = database.prepare(`UPDATE ${table} SET ${column} = ? WHERE ${key} = ?`);
  for (const { id, old } of rows.all() as { id: string; old: string }[]) {
    put.run(JSON.stringify(change(JSON.parse(old) as Old, id)), id);
  }
}

/** Spares took along where their finder had stood, to the metre and the second, and the finder's name. */
export function forgetPlaces(database: DatabaseSync): void {
  const answers = database.prepare(
    `SELECT key, answer FROM answers WHERE player_id = ? AND json_extract(answer, '$.card.id') = ?`,
  );
  const putAnswer = database.prepare(
    'UPDATE answers SET answer = ? WHERE player_id = ? AND key = ?',
  );
  rewrite(database, { table: 'players', column: 'save', key: 'id' }, (save: OldSave, playerId) => {
    const creatures = Object.entries(save.creatures).map(([id, old]) => [id, creatureOf(old)]);
    const cards = Object.values(Object.fromEntries(creatures)) as SavedCreature[];
    for (const { id } of cards.filter(({ lat }) => lat === null)) {
      for (const { key, answer } of answers.all(playerId, id)) {
        const changed = answerOf(JSON.parse(String(answer)) as OldAnswer);
        putAnswer.run(JSON.stringify(changed), playerId, String(key));
      }
    }
    return { ...save, creatures: Object.fromEntries(creatures) };
  });
  const spares = { table: 'spares_away', column: 'spare', key: 'sample_id' };
  rewrite(database, spares, ({ sample, found }: OldSpare) => {
    const { layerId, environment } = found;
    const known = sampleOf(sample);
    return {
      sample: { ...known, foundAt: known.foundAt.slice(0, 7) },
      found: { layerId, environment },
    } satisfies Spare;
  });
  rewrite(database, { table: 'gifts', column: 'result', key: 'id' }, boxOf);
  rewrite(database, { table: 'trades', column: 'box', key: 'id' }, boxOf);
}
