import type { PlayerSave, SavedAlbum, SavedCreature } from '../store/playerSave.ts';
import { tierRank } from '../world/finish.ts';

const earlier = (a: string, b: string) => (a < b ? a : b);
const later = (a: string, b: string) => (a < b ? b : a);

function mergeCreature(own: SavedCreature, other: SavedCreature): SavedCreature {
  const real = own.kind === 'CONFIRMED' || other.kind !== 'CONFIRMED' ? own : other;
  return {
    ...real,
    id: own.id,
    copies: own.copies + other.copies,
    firstFoundAt: earlier(own.firstFoundAt, other.firstFoundAt),
    lastFoundAt: later(own.lastFoundAt, other.lastFoundAt),
    finish: tierRank(own.finish) >= tierRank(other.finish) ? own.finish : other.finish,
    gift: own.gift && other.gift,
    parts: own.parts.length > 0 ? own.parts : other.parts,
    studyStep: Math.max(own.studyStep, other.studyStep) as SavedCreature['studyStep'],
    samples: [...own.samples, ...other.samples],
  };
}

const mergeAlbum = (own: SavedAlbum, other: SavedAlbum): SavedAlbum => ({
  cells: {
    ...other.cells,
    ...Object.fromEntries(
      Object.entries(own.cells).map(([id, state]) => [
        id,
        other.cells[id] === 'gold' ? 'gold' : state,
      ]),
    ),
  },
  extras: [...new Set([...own.extras, ...other.extras])],
});

/** Two records by key: what both have is put together. */
function join<T>(own: Record<string, T>, other: Record<string, T>, both: (a: T, b: T) => T) {
  const result = { ...other };
  for (const [key, value] of Object.entries(own)) {
    const theirs = other[key];
    result[key] = theirs === undefined ? value : both(value, theirs);
  }
  return result;
}

const union = (a: readonly string[], b: readonly string[]) => [...new Set([...a, ...b])];
const records = new Set(['oldestMa', 'longestWalkKm', 'fullestInterval']);

/** Puts a guest's progress into an account that existed before. Nothing of either is lost. */
export function mergeSaves(account: PlayerSave, guest: PlayerSave): PlayerSave {
  const tallies = { ...guest.tallies };
  for (const [name, value] of Object.entries(account.tallies)) {
    const theirs = guest.tallies[name] ?? 0;
    tallies[name] = records.has(name) ? Math.max(value, theirs) : value + theirs;
  }
  const creatures = join(account.creatures, guest.creatures, mergeCreature);
  const assemblies = join(account.assemblies, guest.assemblies, (a, b) =>
    a.parts.length >= b.parts.length ? a : b,
  );
  const kitDone = { ...guest.kit.done, ...account.kit.done };
  return {
    ...account,
    totalXp: account.totalXp + guest.totalXp,
    position: guest.position ?? account.position,
    lastScan: guest.lastScan ?? account.lastScan,
    firstScanDone: account.firstScanDone || guest.firstScanDone,
    sites: join(account.sites, guest.sites, (a, b) => (a.done.length >= b.done.length ? a : b)),
    uncovered: union(account.uncovered, guest.uncovered),
    creatures,
    groundCards: join(account.groundCards, guest.groundCards, (a) => a),
    // A creature that either player had whole needs no more parts.
    assemblies: Object.fromEntries(Object.entries(assemblies).filter(([id]) => !creatures[id])),
    albums: join(account.albums, guest.albums, mergeAlbum),
    currentAlbum: guest.currentAlbum ?? account.currentAlbum,
    target: account.target ?? guest.target,
    charge: guest.charge.lit > account.charge.lit ? guest.charge : account.charge,
    stones: [...account.stones, ...guest.stones],
    minerals: join(account.minerals, guest.minerals, Math.max),
    junk: union(account.junk, guest.junk),
    looks: { ...guest.looks, ...account.looks },
    tallies,
    met: join(account.met, guest.met, union),
    badges: join(account.badges, guest.badges, (a, b) => (a.grade >= b.grade ? a : b)),
    kit: { ...account.kit, done: kitDone, closedAt: account.kit.closedAt ?? guest.kit.closedAt },
    week: account.week.days.length >= guest.week.days.length ? account.week : guest.week,
    walkTask: guest.walkTask ?? account.walkTask,
    walk: guest.walk ?? account.walk,
    walkSummary: account.walkSummary ?? guest.walkSummary,
    asksAnswered: union(account.asksAnswered, guest.asksAnswered),
    pushTokens: [
      ...account.pushTokens.filter(
        ({ token }) => !guest.pushTokens.some((other) => other.token === token),
      ),
      ...guest.pushTokens,
    ],
  };
}
