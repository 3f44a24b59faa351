import { idToken } from '../testServer.ts';
import { hearMe } from './hear.ts';
import { countSpares } from './home.ts';
import {
  type Begun,
  brighter,
  type Held,
  type Ledger,
  newWalk,
  noParts,
  partsAsSpares,
  type Spare,
  sampleKind,
  type Walk,
} from './ledger.ts';
import { moveGifts } from './parting.ts';
import type { Player } from './player.ts';
import { endQuietWalk } from './walking.ts';

const union = <T>(one: Iterable<T>, other: Iterable<T>) => new Set([...one, ...other]);

/**
 * Merges two cards of a creature. The guest's card becomes a spare, or the spares that it was made
 * of.
 */
function joinHeld(own: Held, other: Held): Held {
  const found: Spare = { id: null, kind: sampleKind(other.kind), finish: other.finish };
  return {
    ...own,
    copies: own.copies + other.copies,
    kind: other.kind === 'CONFIRMED' ? 'CONFIRMED' : own.kind,
    finish: brighter(own.finish, other.finish),
    step: Math.max(own.step, other.step),
    spares: [...own.spares, ...other.spares, ...(other.given.length > 0 ? other.given : [found])],
  };
}

/** Merges the parts of an unfinished creature. */
const joinBegun = (own: Begun, other: Begun): Begun => ({
  ...(own.found >= other.found ? own : other),
  found: own.found + other.found,
});

function joinMaps<T>(
  own: Record<string, T>,
  other: Record<string, T>,
  both: (a: T, b: T) => T,
): Record<string, T> {
  const joined = { ...other, ...own };
  for (const key of Object.keys(own)) {
    if (other[key] !== undefined) joined[key] = both(own[key]!, other[key]);
  }
  return joined;
}

/** Merges two current walks into one. */
function joinWalks(own: Ledger, guest: Ledger): Walk | null {
  if (!own.walk && !guest.walk) return null;
  const [walk, other] = [own, guest].map((one) => one.walk ?? { ...newWalk(one), lastAt: 0 });
  const isNew = (key: string) =>
    [own, guest].every(({ creatures, walk: of }) => !creatures[key] || of?.cards.includes(key));
  return {
    cards: [...union(walk!.cards, other!.cards)].filter(isNew),
    points: union(walk!.points, other!.points),
    scans: walk!.scans + other!.scans,
    stones: union(walk!.stones, other!.stones),
    xpBefore: walk!.xpBefore + other!.xpBefore,
    xp: 0,
    km: walk!.km + other!.km,
    kitDone: [...union(walk!.kitDone, other!.kitDone)],
    tasksDone: [...walk!.tasksDone, ...other!.tasksDone],
    lastAt: Math.max(walk!.lastAt, other!.lastAt),
  };
}

/** Number of finds until a mineral is completely studied. */
const mineralSteps = 3;
const higher = (a: number, b: number) => Math.max(a, b);

/** Merges the ledger of a guest into that of the account. Nothing of either is lost. */
function joinLedgers(own: Ledger, guest: Ledger, now: string): void {
  const homeStones = [own, guest].map(({ nextHomeStoneAt }) => nextHomeStoneAt ?? now);
  const creatures = joinMaps(own.creatures, guest.creatures, joinHeld);
  const begun = joinMaps(own.begun, guest.begun, joinBegun);
  for (const [key, held] of Object.entries(creatures)) {
    const parts = [own, guest].flatMap((one) => partsAsSpares(one.begun[key] ?? noParts));
    creatures[key] = { ...held, spares: [...held.spares, ...parts] };
    delete begun[key];
  }
  const gold = (a: 'open' | 'gold', b: 'open' | 'gold') => (b === 'gold' ? b : a);
  for (const [friend, at] of guest.parted) {
    own.parted.set(friend, at);
    friend.parted.set(own, at);
  }
  for (const friend of guest.friends) {
    friend.friends.delete(guest);
    if (friend === own) continue;
    friend.friends.add(own);
    own.friends.add(friend);
  }
  Object.assign(own, {
    scans: own.scans + guest.scans,
    xp: own.xp + guest.xp,
    level: Math.max(own.level, guest.level),
    creatures,
    begun,
    ground: union(own.ground, guest.ground),
    completed: union(own.completed, guest.completed),
    cells: joinMaps(own.cells, guest.cells, (a, b) => joinMaps(a, b, gold)),
    extras: joinMaps(own.extras, guest.extras, union),
    sites: union(own.sites, guest.sites),
    firstFinds: own.firstFinds + guest.firstFinds,
    days: union(own.days, guest.days),
    months: union(own.months, guest.months),
    km: own.km + guest.km,
    lit: Math.max(own.lit, guest.lit),
    owedStones: own.owedStones + guest.owedStones,
    stones: union(own.stones, guest.stones),
    nextHomeStoneAt: homeStones.find((at) => at <= now) ?? homeStones.sort().at(-1),
    // Each find of a mineral is one study step.
    minerals: joinMaps(own.minerals, guest.minerals, (a, b) => Math.min(mineralSteps, a + b)),
    junk: union(own.junk, guest.junk),
    looks: union(own.looks, guest.looks),
    badges: joinMaps(own.badges, guest.badges, higher),
    tasksDone: union(own.tasksDone, guest.tasksDone),
    kitDone: union(own.kitDone, guest.kitDone),
    kitClosed: own.kitClosed || guest.kitClosed,
    weekCells: Math.max(own.weekCells, guest.weekCells),
    goal: own.goal ?? guest.goal,
    goalsFound: own.goalsFound + guest.goalsFound,
    walk: joinWalks(own, guest),
    walked: guest.walked ?? own.walked,
  } satisfies Partial<Ledger>);
  const isFilled = Object.values(own.cells).some((cells) => cells[own.goal ?? '']);
  if (isFilled || own.completed.has(own.goal ?? '')) own.goal = null;
}

/** Turns the guest on this phone into an account. */
export async function signUp(player: Player): Promise<void> {
  const { phone, ledger, person, agree } = player;
  const body = { idToken: idToken(person.realName) };
  const answer = await phone.call('POST /v1/auth/google/link', { body });
  agree('a new account', { response: answer.merged, expected: null });
  phone.token = answer.accessToken;
  ledger.guest = false;
  for (const { id } of answer.looksGained ?? []) ledger.looks.add(id);
}

/** Signs in on a second phone, on which the player has played as a guest. */
export async function signInAgain(player: Player, elsewhere: Player, all: Ledger[]): Promise<void> {
  const { ledger, agree, person } = player;
  const twice = Object.keys(elsewhere.ledger.creatures).filter((key) => ledger.creatures[key]);
  for (const one of [player, elsewhere]) endQuietWalk(one);
  const body = { idToken: idToken(person.realName) };
  const { merged } = await elsewhere.phone.call('POST /v1/auth/google/link', { body });
  joinLedgers(ledger, elsewhere.ledger, player.clock.now().toISOString());
  moveGifts(all, elsewhere.ledger, ledger);
  player.at = elsewhere.at;
  player.countedTo = elsewhere.countedTo;
  // A rare creature may have been completed since the last request, or by merging its parts.
  await hearMe(player);
  const count = Object.keys(ledger.creatures).length;
  agree('creatures after merging', { response: merged?.creatures, ledger: count });
  for (const key of twice) await countSpares(player, ledger.creatures[key]!);
}
