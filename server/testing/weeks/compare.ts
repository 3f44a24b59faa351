import type { Album, OtherAlbum } from '../../../src/contract/album.ts';
import type { Badge } from '../../../src/contract/badges.ts';
import type { Look } from '../../../src/contract/looks.ts';
import { hearMe, hearPouch } from './hear.ts';
import type { Ledger } from './ledger.ts';
import type { Player, Tellings } from './player.ts';

const size = (things: object) => Object.keys(things).length;
const sum = (counts: number[]) => counts.reduce((total, count) => total + count, 0);

/** Everything that the app's screens read, as they stand at the end of a day. */
async function readAll(player: Player) {
  const { phone } = player;
  const me = await hearMe(player);
  return {
    me,
    collection: await phone.call('GET /v1/collection', { query: { limit: 5000 } }),
    assemblies: await phone.call('GET /v1/assemblies'),
    badges: (await phone.call('GET /v1/badges')).badges,
    wardrobe: await phone.call('GET /v1/looks'),
    pouch: await phone.call('GET /v1/me/pouch'),
    stones: await phone.call('GET /v1/me/stones'),
    gifts: await phone.call('GET /v1/me/gifts'),
    trades: await phone.call('GET /v1/me/trades'),
    friends: (await phone.call('GET /v1/me/friends')).friends,
    invite: player.ledger.guest ? null : await phone.call('GET /v1/me/invite'),
  };
}
type Read = Awaited<ReturnType<typeof readAll>>;

const species = ({ collection }: Read) =>
  collection.tracks.find(({ track }) => track === 'SPECIES');

/** How many volumes of an album are full. */
const closedOf = ({ currentVolume, volumeCount }: Album | OtherAlbum) =>
  currentVolume === null ? volumeCount : currentVolume - 1;

/** Such an album holds only finds that have no cell in it. */
const isBeside = ({ key }: Album | OtherAlbum, { cells, extras }: Ledger) =>
  size(cells[key] ?? {}) === 0 && (extras[key]?.size ?? 0) > 0;

/** What each badge counts, by what the player has seen of it. */
function badgeCounts(read: Read, ledger: Ledger): Record<string, number> {
  const { collection, stones } = read;
  const creatures = species(read)?.items ?? [];
  const { current = null, others = [] } = collection.albums ?? {};
  const albums = [...(current ? [current] : []), ...others];
  const minerals = stones.shelves.flatMap((shelf) => shelf.minerals);
  const epochs = Map.groupBy(Object.keys(ledger.cells), (key) => key.split('|')[0]);
  const inAlbum = (key: string) => [...Object.keys(ledger.cells[key]!), ...ledger.extras[key]!];
  const inEpoch = [...epochs.values()].map((keys) => new Set(keys.flatMap(inAlbum)).size);
  const fullest = Math.max(0, ...inEpoch);
  const told = read.badges.find(({ key }) => key === 'oneHorizon')?.progress ?? 0;
  const beyond = Object.values(ledger.extras).flatMap((extras) => [...extras]);
  return {
    collector: creatures.length,
    genuine: creatures.filter(({ kind }) => kind === 'CONFIRMED').length,
    botanist: creatures.filter(({ partGroup }) => partGroup === 'plant').length,
    // Of creatures that were completed overnight, no answer tells the epoch.
    oneHorizon: Math.min(Math.max(told, fullest), fullest + ledger.completed.size),
    reader: ledger.sites.size,
    pioneer: ledger.firstFinds,
    fieldDays: ledger.days.size,
    twelveMonths: ledger.months.size,
    walkTasks: ledger.tasksDone.size,
    foundGoal: ledger.goalsFound,
    albumShelf: albums.filter((album) => !isBeside(album, ledger)).length,
    albumsClosed: sum(albums.map(closedOf)),
    layerRead: albums.filter(({ currentVolume }) => currentVolume === null).length,
    beyondAlbum: new Set(beyond).size,
    minerals: size(ledger.minerals),
    wellStudied: minerals.filter(({ studyLevel, studySteps }) => studyLevel === studySteps).length,
    rockShelf: stones.shelves.filter(({ found, total }) => found === total).length,
    oddsAndEnds: ledger.junk.size,
  };
}

function compareBadges(read: Read, { ledger, agree }: Player): void {
  const counts = badgeCounts(read, ledger);
  const byKey = new Map(read.badges.map((badge) => [badge.key, badge]));
  for (const [key, seen] of Object.entries(counts)) {
    agree(`badge ${key} counts what the player has`, { badge: byKey.get(key)?.progress, seen });
  }
  const reached = ({ thresholds, progress }: Badge) =>
    thresholds.filter((threshold) => threshold <= progress).length;
  for (const badge of read.badges.filter(({ hidden }) => !hidden)) {
    const { key, grade, isNew } = badge;
    agree(`the grade of badge ${key}`, {
      badge: grade,
      'its progress': reached(badge),
      // One that a gift has brought is marked as new, until a scan tells of it.
      celebrated: isNew ? undefined : (ledger.badges[key] ?? 0),
    });
  }
}

/** The wardrobe says how each look is earned. */
function isEarned({ condition }: Look, read: Read, ledger: Ledger): boolean | undefined {
  const badge = (id: string) => read.badges.find(({ key }) => key === id)?.grade ?? 0;
  switch (condition.kind) {
    case 'starter':
      return true;
    case 'level':
      return (read.me.scanner?.level ?? 0) >= condition.level;
    case 'season':
      return ledger.months.has(condition.month);
    case 'badge':
      return badge(condition.badgeId) > 0;
    case 'gift':
      if (condition.giftId === 'signIn') return !ledger.guest;
      if (condition.giftId === 'newbieWeek') return ledger.weekCells >= 5;
      return condition.giftId === 'starterKit' ? ledger.kitClosed : undefined;
    case 'inviteFriend':
      return ledger.invitedBy !== null && size(ledger.creatures) > 0;
    case 'inviteHost':
      return [...ledger.invited].some(({ creatures }) => size(creatures) > 0);
    default:
      return undefined;
  }
}

function compareLooks(read: Read, { ledger, agree }: Player): void {
  const { looks, deviceLook } = read.wardrobe;
  for (const look of looks) {
    const promised = isEarned(look, read, ledger);
    agree(`look ${look.id}`, {
      owned: look.owned,
      promised,
      celebrated: ledger.looks.has(look.id) || undefined,
    });
  }
  agree('what the scanner wears', { wardrobe: deviceLook, account: read.me.scanner?.deviceLook });
  agree('something new to wear', {
    wardrobe: looks.some(({ isNew }) => isNew),
    scanner: deviceLook.hasNew,
  });
}

function compareAlbums(read: Read, { ledger, agree }: Player): void {
  const { current = null, others = [], earlyFinds } = read.collection.albums ?? {};
  agree('albums', {
    album: [...(current ? [current.key] : []), ...others.map(({ key }) => key)].sort(),
    told: Object.keys(ledger.cells).sort(),
  });
  agree('creatures without an album', { album: earlyFinds?.count ?? 0, expected: 0 });
  const shown = current?.volumes.find(({ volume }) => volume === read.me.album?.volume);
  agree('the album under way', {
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
  for (const { taxonId, cardId, studyStep, state } of cells) {
    const held = ledger.creatures[taxonId];
    const quietly = ledger.completed.has(taxonId) ? state : 'gray';
    const told = ledger.cells[current.key]?.[taxonId] ?? quietly;
    agree('a cell of the album', {
      album: [cardId, studyStep, state],
      told: [held?.cardId ?? null, held?.step ?? null, told],
    });
  }
}

function comparePouch(read: Read, { ledger, agree }: Player): void {
  const { pouch, stones, gifts, trades } = read;
  const { samples = [] } = pouch;
  const cards = new Map(species(read)?.items.map((card) => [card.cardKey, card]));
  for (const [key, held] of Object.entries(ledger.creatures)) {
    const stack = samples.find(({ cardKey }) => cardKey === key);
    const card = cards.get(key);
    agree('the card of a creature', {
      album: card && [card.id, card.copies, card.kind, card.finish, card.study?.step],
      told: [held.cardId, held.copies, held.kind, held.finish, held.step],
    });
    agree('spares of a creature', {
      pouch: stack?.count ?? 0,
      'finds and reconstructions': stack ? stack.finds + stack.reconstructions : 0,
      card: card?.study?.samples,
      told: held.spares.length,
    });
  }
  agree('spares in all', { pouch: sum(samples.map(({ count }) => count)), trades: trades.repeats });
  agree('spares on the shelf', {
    pouch: sum(samples.map(({ onShelf = 0 }) => onShelf)),
    trades: trades.status.shelf.count,
    told: ledger.shelf.size,
  });
  agree('gifts that wait', {
    pouch: sum(samples.map(({ giftWaiting = 0 }) => giftWaiting)),
    gifts: gifts.pending.length,
    told: ledger.sent.size,
  });
  agree('stacks to study', {
    pouch: pouch.readyCount,
    stacks: samples.filter(({ ready }) => ready).length,
  });
  agree('stones', { pouch: pouch.count, stones: stones.pouch.count, list: pouch.stones.length });
  agree('minerals', { shelves: stones.mineralsFound, told: size(ledger.minerals) });
}

/** One line for each thing: every place that tells of it, and what the player was told. */
function compareNumbers(read: Read, { ledger, agree }: Player): void {
  const { me, collection, assemblies, trades, friends, invite } = read;
  const { scanner, newbieWeek, progress } = me;
  const week = newbieWeek?.screenPending;
  const lines: Record<string, Tellings> = {
    creatures: {
      album: species(read)?.cards,
      told: size(ledger.creatures),
      week: week?.creatures,
    },
    cards: {
      account: progress.collection.totals.cards,
      album: collection.totals.cards,
      tracks: sum(collection.tracks.map(({ items }) => items.length)),
      told: size(ledger.creatures) + ledger.ground.size,
    },
    'points that were read': {
      account: progress.collection.sites.total,
      told: ledger.sites.size,
    },
    'points found first': { account: progress.collection.firstFound, told: ledger.firstFinds },
    'rare creatures under way': { album: assemblies.total, told: size(ledger.begun) },
    'found parts': {
      album: sum(assemblies.items.map(({ partsResolved }) => partsResolved)),
      told: sum(Object.values(ledger.begun).map(({ found }) => found)),
    },
    experience: { account: scanner?.totalXp, told: ledger.xp },
    'experience to the next level': {
      account: scanner?.xpToNext,
      told: scanner?.nextLevelXp && scanner.nextLevelXp - ledger.xp,
    },
    'days in the field': { trades: trades.status.fieldDays.days, told: ledger.days.size },
    'days of the first week': { account: newbieWeek?.filled, told: Math.min(7, ledger.weekCells) },
    'first goals': { account: me.starterKit?.done, told: ledger.kitDone.size },
    'the charge of the scanner': { account: me.scanCharge?.lit, told: ledger.lit },
    'a stone is on its way': {
      account: me.scanCharge?.stonePending,
      promised: ledger.owedStones > 0,
    },
    friends: {
      list: friends.map(({ id }) => id).sort(),
      told: [...ledger.friends].map(({ playerId }) => playerId).sort(),
    },
    'friends through an invite': { invite: invite?.friendsCount, told: ledger.invited.size },
  };
  for (const [what, tellings] of Object.entries(lines)) agree(what, tellings);
}

/** After a day: whatever two places tell of one thing is the same, and what was promised is there. */
export async function compareDay(player: Player): Promise<void> {
  const read = await readAll(player);
  hearPouch(player, read.pouch);
  compareNumbers(read, player);
  compareAlbums(read, player);
  comparePouch(read, player);
  compareBadges(read, player);
  compareLooks(read, player);
}
