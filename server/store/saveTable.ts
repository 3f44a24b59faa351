import type { PouchStone } from '../../src/contract/pouch.ts';
import type { PushRegistration } from '../../src/contract/profile.ts';
import type { WalkTask } from '../../src/contract/walks.ts';
import { tierRank } from '../world/finish.ts';
import { levelOf } from '../world/levels.ts';
import { studySteps } from '../world/minerals.ts';
import { siteById } from '../world/sites.ts';
import type {
  BestTally,
  PlayerSave,
  SavedAlbum,
  SavedAssembly,
  SavedCreature,
  SavedGroundCard,
  SavedSample,
  SavedSite,
  SavedWalk,
} from './playerSave.ts';
import {
  field,
  first,
  joined,
  listOf,
  mapOf,
  merged,
  mergedMapOf,
  mergedShape,
  orNull,
  type Rule,
  shape,
} from './saveSchema.ts';

// Merge rules: which value the account gets when a guest signs in.

const ofAccount = <T>(account: T): T => account;
const ofGuest = <T>(_: T, guest: T): T => guest;
const accountFirst = <T>(account: T, guest: T): T => account ?? guest;
const guestFirst = <T>(account: T, guest: T): T => guest ?? account;
const sum = (account: number, guest: number) => account + guest;
const either = (account: boolean, guest: boolean) => account || guest;
const earlier = (account: string, guest: string) => (account < guest ? account : guest);
const later = (account: string, guest: string) => (account < guest ? guest : account);
const union = <T>(account: T[], guest: T[]): T[] => [...new Set([...account, ...guest])];
const both = <T>(account: T[], guest: T[]): T[] => [...account, ...guest];
const all = <T>(account: T, guest: T): T => ({ ...guest, ...account });
/** Takes the whole value that is further ahead, because its fields belong together. */
const further =
  <T>(measure: (value: T) => number): Rule<T> =>
  (account, guest) =>
    measure(account) >= measure(guest) ? account : guest;
const higher = <T extends number>(account: T, guest: T): T => (account >= guest ? account : guest);
const latest = <T extends { at: string } | null>(account: T, guest: T): T =>
  (account?.at ?? '') > (guest?.at ?? '') ? account : guest;

const sample = shape<SavedSample>({
  id: first(''),
  kind: first('RECONSTRUCTION'),
  finish: first('COMMON'),
  foundAt: first(''),
  place: first(null),
  scannerId: first(undefined),
});

/** The only information about the place that a spare contains. */
export const placeNameOf = (siteId: string | null): SavedSample['place'] =>
  siteById(siteId ?? '')?.name ?? null;

/** Takes the value from the card with the real find, if there is one. */
const ofRealFind = <T>(account: T, guest: T, own: SavedCreature, other: SavedCreature): T =>
  own.kind === 'CONFIRMED' || other.kind !== 'CONFIRMED' ? account : guest;

/** Turns a replaced card into spares: the received ones, or the find itself. */
const asSpares = (card: SavedCreature): SavedSample[] =>
  card.received.length > 0
    ? card.received
    : [
        {
          id: `sample-of-${card.id}`,
          kind: card.kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION',
          finish: card.finish,
          foundAt: card.firstFoundAt,
          place: placeNameOf(card.siteId),
          ...(card.gift && { scannerId: card.gift.fromId }),
        },
      ];

/** Turns parts into spares once the creature is complete. */
export const partsAsSpares = (
  parts: SavedAssembly['parts'],
  { kind, updatedAt }: SavedAssembly,
): SavedSample[] =>
  parts.map(({ id, siteId }) => ({
    id,
    kind: kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION',
    finish: 'COMMON',
    foundAt: updatedAt,
    place: placeNameOf(siteId),
  }));

/**
 * Takes the value from the card with the earlier own find, so that all fields describe the same
 * one.
 */
const ofFirstFind = <T>(account: T, guest: T, own: SavedCreature, other: SavedCreature): T => {
  const isOwn = own.lat !== null && (other.lat === null || own.firstFoundAt <= other.firstFoundAt);
  return isOwn || other.lat === null ? account : guest;
};

const creature = mergedShape<SavedCreature>({
  id: field('', ofAccount),
  taxonId: field('', ofAccount),
  kind: field('INFERRED', ofRealFind),
  lat: field(null, ofFirstFind),
  lng: field(null, ofFirstFind),
  siteId: field(null, ofFirstFind),
  copies: field(1, sum),
  firstFoundAt: field('', ofFirstFind),
  lastFoundAt: field('', later),
  finish: field('COMMON', further(tierRank)),
  layerId: field('', ofRealFind),
  environment: field('UNKNOWN', ofRealFind),
  weather: field(null, ofFirstFind),
  moment: field(null, ofFirstFind),
  gift: field(
    null,
    (account, guest, own, other) => account && guest && ofRealFind(account, guest, own, other),
  ),
  parts: field(
    [],
    further((parts: string[]) => parts.length),
  ),
  studyStep: field(1, higher),
  studied: field(undefined, (account, guest, own, other) =>
    own.studyStep >= other.studyStep ? account : guest,
  ),
  samples: merged(listOf(sample), (account, guest, _, other) => [
    ...account,
    ...guest,
    ...asSpares(other),
  ]),
  received: merged(listOf(sample), ofAccount),
});

type Creatures = Record<string, SavedCreature>;

/** Merges the cards. Parts of creatures that the other save has complete become spares. */
function joinCreatures(
  own: Creatures,
  other: Creatures,
  account: PlayerSave,
  guest: PlayerSave,
): Creatures {
  const cards = joined(creature.merge)(own, other, own, other);
  for (const assembly of [account, guest].flatMap((save) => Object.values(save.assemblies))) {
    const card = cards[assembly.taxonId];
    if (!card) continue;
    const spares = partsAsSpares(assembly.parts, assembly);
    cards[assembly.taxonId] = { ...card, samples: [...card.samples, ...spares] };
  }
  return cards;
}

const groundCard = mergedShape<SavedGroundCard>({
  id: field('', ofAccount),
  track: field('PLACE', ofAccount),
  key: field('', ofAccount),
  siteId: field(null, ofAccount),
  lat: field(0, ofAccount),
  lng: field(0, ofAccount),
  copies: field(1, sum),
  firstFoundAt: field('', earlier),
  lastFoundAt: field('', later),
});

const assembly = shape<SavedAssembly>({
  taxonId: first(''),
  kind: first('INFERRED'),
  layerId: first(''),
  parts: listOf(shape({ id: first(''), nameKey: first(''), siteId: first<string | null>(null) })),
  required: first([]),
  lat: first(0),
  lng: first(0),
  siteId: first(null),
  updatedAt: first(''),
});

/** Merges two unfinished creatures. Duplicate parts replace missing ones. */
const joinParts: Rule<SavedAssembly> = (account, guest) => {
  const [more, less] =
    account.parts.length >= guest.parts.length ? [account, guest] : [guest, account];
  const found = more.parts.map(({ nameKey }) => nameKey);
  const missing = more.required.filter((nameKey) => !found.includes(nameKey));
  const others = less.parts.map((part, i) => ({ ...part, nameKey: missing[i] ?? part.nameKey }));
  return { ...more, parts: [...more.parts, ...others] };
};

const site = shape<SavedSite>({
  scans: first(0),
  lastScanAt: first(''),
  done: listOf(
    shape<SavedSite['done'][number]>({
      ordinal: first(0),
      taxonId: first(''),
      kind: first(undefined),
      samples: first(1),
    }),
  ),
  begun: orNull(
    shape<NonNullable<SavedSite['begun']>>({
      ordinal: first(0),
      taxonId: first(''),
      kind: first('INFERRED'),
      samples: first(1),
      required: first(1),
    }),
  ),
  completedAt: first(null),
  walkedM: first(0),
  revivals: first(0),
  sampleDay: first(null),
});

export const newSavedSite = (now: string): SavedSite => ({ ...site.first(), lastScanAt: now });

const album = mergedShape<SavedAlbum>({
  cells: field(
    {},
    joined<'open' | 'gold'>((account, guest) => (guest === 'gold' ? guest : account)),
  ),
  extras: field([], union),
});

const stone = shape<PouchStone>({
  id: first(''),
  origin: first('walk'),
  createdAt: first(''),
  rock: first(null),
});

const walkTask = shape<WalkTask>({
  id: first(''),
  issuedAt: first(''),
  kind: first('scan'),
  progress: first(0),
  target: first(1),
  unit: first('points'),
  done: first(false),
  reason: first(null),
  xp: first(0),
});

/** The guest's task, unless only the account's is done. */
const taskOf = (account: WalkTask | null, guest: WalkTask | null): WalkTask | null =>
  guest && (guest.done || !account?.done) ? guest : account;

const walk = mergedShape<SavedWalk>({
  id: field('', ofGuest),
  startedAt: field('', earlier),
  lastAt: field('', later),
  km: field(0, sum),
  siteIds: field([], union),
  scans: field(0, sum),
  newCards: field([], union),
  xpBefore: field(0, sum),
  kitDone: field([], union),
  path: merged(listOf(shape({ lat: first(0), lng: first(0), at: first('') })), both),
});

/**
 * Continues the current walk, or merges two into one. Experience and creatures from before do not
 * count as gained on it.
 */
function walkOn(
  own: SavedWalk | null,
  other: SavedWalk | null,
  account: PlayerSave,
  guest: PlayerSave,
): SavedWalk | null {
  const one = own ?? other;
  if (!one) return null;
  const joined =
    own && other
      ? walk.merge(own, other, own, other)
      : { ...one, xpBefore: one.xpBefore + (own ? guest : account).totalXp };
  const wasKnown = ({ creatures }: PlayerSave, to: SavedWalk | null, id: string) =>
    creatures[id] !== undefined && to?.newCards.includes(id) !== true;
  const isNew = (id: string) => !wasKnown(account, own, id) && !wasKnown(guest, other, id);
  return { ...joined, newCards: joined.newCards.filter(isNew) };
}

const pushToken = shape<PushRegistration>({
  token: first(''),
  platform: first('android'),
  locale: first('en'),
  timezone: first('UTC'),
  lowTide: first(false),
});

const bestTallies: Record<BestTally, true> = {
  oldestMa: true,
  longestWalkKm: true,
};

function mergeTallies(account: Record<string, number>, guest: Record<string, number>) {
  const tallies = { ...guest };
  for (const [name, value] of Object.entries(account)) {
    const theirs = guest[name] ?? 0;
    tallies[name] = name in bestTallies ? Math.max(value, theirs) : value + theirs;
  }
  return tallies;
}

/** The sum of both may reach a level that was never reported to the player. */
function toldLevel(
  own: number | null,
  other: number | null,
  account: PlayerSave,
  guest: PlayerSave,
): number | null {
  const levelAt = (xp: number) => levelOf(xp).level;
  const told = Math.max(own ?? levelAt(account.totalXp), other ?? levelAt(guest.totalXp));
  return told < levelAt(account.totalXp + guest.totalXp) ? told : null;
}

type CardMap = Record<string, { id: string }>;

/** Maps the ids of a guest's cards to the cards that they were merged into. */
function joinCards(
  known: Record<string, string>,
  _: Record<string, string>,
  account: PlayerSave,
  guest: PlayerSave,
): Record<string, string> {
  const pairs = (own: CardMap, other: CardMap) =>
    Object.entries(other).flatMap(([key, { id }]) => (own[key] ? [[id, own[key].id]] : []));
  return {
    ...known,
    ...Object.fromEntries([
      ...pairs(account.creatures, guest.creatures),
      ...pairs(account.groundCards, guest.groundCards),
    ]),
  };
}

/**
 * One line for each field of a save: its initial value, which older saves get too, and how it is
 * merged when a guest signs in to an existing account.
 */
const save = mergedShape<PlayerSave>({
  totalXp: field(0, sum),
  toldLevel: field(null, toldLevel),
  guestDemoEnded: field(false, ofAccount),
  adminRangeM: field(undefined, ofAccount),
  timezone: field('UTC', ofGuest),

  position: field(null, latest),
  way: field(null, (own, other, account: PlayerSave, guest: PlayerSave) =>
    latest(account.position, guest.position) === guest.position ? other : own,
  ),
  lastScan: field(null, latest),
  recentScans: field([], (account: string[], guest) => [...account, ...guest].sort()),
  firstScanDone: field(false, either),
  today: merged(
    shape({ day: first(''), scanned: first<string[]>([]), albumsBegun: first<string[]>([]) }),
    (account, guest) => {
      if (account.day !== guest.day) return account.day > guest.day ? account : guest;
      return {
        day: account.day,
        scanned: union(account.scanned, guest.scanned),
        albumsBegun: union(account.albumsBegun, guest.albumsBegun),
      };
    },
  ),

  sites: merged(mapOf(site), joined(further(({ done }) => done.length))),
  uncovered: field([], union),
  creatures: merged(mapOf(creature), joinCreatures),
  groundCards: mergedMapOf(groundCard),
  assemblies: merged(mapOf(assembly), (own, other, account: PlayerSave, guest: PlayerSave) => {
    const begun = joined(joinParts)(own, other, own, other);
    // Remove parts of creatures that either of them has complete.
    const isWhole = (id: string) => account.creatures[id] || guest.creatures[id];
    return Object.fromEntries(Object.entries(begun).filter(([id]) => !isWhole(id)));
  }),
  autoAssembled: field([], union),
  albums: mergedMapOf(album),
  currentAlbum: field(null, guestFirst),
  joinedCards: field({}, joinCards),
  target: field(null, accountFirst),
  declinedTargets: field([], union),

  charge: merged(shape({ lit: first(0), stonesOwed: first(0) }), (account, guest) => ({
    lit: higher(account.lit, guest.lit),
    stonesOwed: account.stonesOwed + guest.stonesOwed,
  })),
  stones: merged(listOf(stone), both),
  nextHomeStoneAt: field('', later),
  minerals: field(
    {},
    joined<number>((account, guest) => Math.min(studySteps, account + guest)),
  ),
  junk: field([], union),

  looks: merged(mapOf(shape({ isNew: first(false) })), all),
  worn: merged(
    shape({
      body: first('fieldCase'),
      frame: first('plainFrame'),
      sticker: first<string | null>(null),
    }),
    ofAccount,
  ),
  tallies: field({}, mergeTallies),
  met: field({}, joined(union)),
  badges: merged(
    mapOf(shape({ grade: first(0), isNew: first(false) })),
    joined(further(({ grade }) => grade)),
  ),

  kit: merged(
    shape<PlayerSave['kit']>({
      done: first({}),
      closedAt: first(null),
      screenSeen: first(false),
    }),
    (account, guest) => ({
      done: { ...guest.done, ...account.done },
      closedAt: account.closedAt ?? guest.closedAt,
      screenSeen: account.screenSeen || guest.screenSeen,
    }),
  ),
  week: merged(
    shape<PlayerSave['week']>({
      days: first([]),
      seen: first(false),
      shinyWaiting: first(false),
      signalWaiting: first(false),
      signalSite: first(null),
    }),
    further(({ days }) => days.length),
  ),
  // A task that was finished today must still be reported.
  walkTask: merged(orNull(walkTask), taskOf),
  walkTaskEnd: merged(
    orNull(shape({ day: first(''), toldAt: first<string | null>(null) })),
    (own, other, account: PlayerSave, guest: PlayerSave) =>
      taskOf(account.walkTask, guest.walkTask) === guest.walkTask ? other : own,
  ),
  walk: merged(orNull(walk), walkOn),
  walkSummary: field(null, (account: PlayerSave['walkSummary'], guest) =>
    (account?.endedAt ?? '') > (guest?.endedAt ?? '') ? account : guest,
  ),
  asksAnswered: field([], union),

  gameName: merged(
    shape({
      adj: first('curious'),
      noun: first('ammonite'),
      chosen: first(false),
      renamedNotice: first(false),
    }),
    (account, guest) => (guest.chosen && !account.chosen ? guest : account),
  ),
  walkCall: merged(
    shape<PlayerSave['walkCall']>({
      enabled: first(false),
      hour: first(null),
      asked: first(false),
    }),
    (account, guest) => (guest.asked && !account.asked ? guest : account),
  ),
  pushTokens: merged(listOf(pushToken), (account, guest) => [
    ...account.filter(({ token }) => !guest.some((other) => other.token === token)),
    ...guest,
  ]),
  newsAt: field('', later),
});

const firstLooks = ['fieldCase', 'plainFrame'];

export const newSave = (now: string, { adj, noun }: { adj: string; noun: string }): PlayerSave => ({
  ...save.first(),
  nextHomeStoneAt: now,
  looks: Object.fromEntries(firstLooks.map((id) => [id, { isNew: false }])),
  gameName: { adj, noun, chosen: false, renamedNotice: false },
});

/** Reads a stored save, and adds fields that are newer than it. */
export const completeSave = (stored: unknown): PlayerSave => save.complete(stored);

/** Merges a guest's progress into an existing account. Nothing of either is lost. */
export const mergeSaves = (account: PlayerSave, guest: PlayerSave): PlayerSave =>
  save.merge(account, guest, account, guest);
