import type { Player } from './player.ts';
import { type Read, size, species, sum } from './readAll.ts';

export function compareAlbums(read: Read, { ledger, agree }: Player): void {
  const { current = null, others = [], earlyFinds } = read.collection.albums ?? {};
  agree('albums', {
    album: [...(current ? [current.key] : []), ...others.map(({ key }) => key)].sort(),
    ledger: Object.keys(ledger.cells).sort(),
  });
  agree('creatures without an album', { album: earlyFinds?.count ?? 0, expected: 0 });
  const shown = current?.volumes.find(({ volume }) => volume === read.me.album?.volume);
  agree('the current album', {
    album: current && [current.key, shown?.x, shown?.y],
    account: read.me.album && [read.me.album.key, read.me.album.x, read.me.album.y],
  });
  if (!current) return;
  const open = current.volumes.filter(({ locked }) => !locked);
  const cells = open.flatMap((volume) => volume.cells);
  const filled = cells.filter(({ state }) => state !== 'gray');
  agree('filled cells of the album', {
    counter: sum(open.map(({ x }) => x)),
    cells: filled.length,
  });
  const seen = new Set(filled.map(({ taxonId }) => taxonId));
  agree('creatures missing in the album', {
    album: Object.keys(ledger.cells[current.key] ?? {}).filter((id) => !seen.has(id)),
    expected: [],
  });
  for (const { taxonId, cardId, studyStep, state } of cells) {
    const held = ledger.creatures[taxonId];
    const quietly = ledger.completed.has(taxonId) ? state : 'gray';
    const told = ledger.cells[current.key]?.[taxonId] ?? quietly;
    agree('a cell of the album', {
      album: [cardId, studyStep, state],
      ledger: [held?.cardId ?? null, held?.step ?? null, told],
    });
  }
}

/** Maximum distance of a real find from the place where it was recorded. */
const nearM = 100_000;

export function compareFinds(read: Read, { agree }: Player): void {
  const far = species(read)?.items.filter(
    ({ kind, confirmed }) => kind === 'CONFIRMED' && (confirmed?.distance?.meters ?? 0) > nearM,
  );
  agree('real finds from far away', { album: far?.map(({ cardKey }) => cardKey), expected: [] });
  const places = read.collection.tracks.find(({ track }) => track === 'PLACE')?.items ?? [];
  for (const { place } of places) {
    const finds = place?.finds?.map(({ cardKey }) => cardKey) ?? [];
    agree('creatures found at a place', { card: finds, different: [...new Set(finds)] });
  }
}

export function comparePouch(read: Read, { ledger, agree }: Player): void {
  const { pouch, stones, gifts, trades } = read;
  const { samples = [] } = pouch;
  const cards = new Map(species(read)?.items.map((card) => [card.cardKey, card]));
  for (const [key, held] of Object.entries(ledger.creatures)) {
    const stack = samples.find(({ cardKey }) => cardKey === key);
    const card = cards.get(key);
    agree('the card of a creature', {
      album: card && [card.id, card.copies, card.kind, card.finish, card.study?.step],
      ledger: [held.cardId, held.copies, held.kind, held.finish, held.step],
    });
    agree('spares of a creature', {
      pouch: stack?.count ?? 0,
      'finds and reconstructions': stack ? stack.finds + stack.reconstructions : 0,
      card: card?.study?.samples,
      ledger: held.spares.length,
    });
  }
  agree('all spares', { pouch: sum(samples.map(({ count }) => count)), trades: trades.repeats });
  agree('spares on the shelf', {
    pouch: sum(samples.map(({ onShelf = 0 }) => onShelf)),
    trades: trades.status.shelf.count,
    ledger: ledger.shelf.size,
  });
  agree('unopened gifts', {
    pouch: sum(samples.map(({ giftWaiting = 0 }) => giftWaiting)),
    gifts: gifts.pending.length,
    ledger: ledger.sent.size,
  });
  agree('stacks to study', {
    pouch: pouch.readyCount,
    stacks: samples.filter(({ ready }) => ready).length,
  });
  agree('stones', { pouch: pouch.count, stones: stones.pouch?.count, list: pouch.stones.length });
  agree('minerals', { shelves: stones.mineralsFound, ledger: size(ledger.minerals) });
}
