import { badgeUp } from './badges.ts';
import { readyToStudy, silhouette, studyFact } from './card.ts';
import { shelveState } from './gifts.ts';
import { starterKit } from './guidance.ts';
import { nameInEach } from './languages.ts';
import {
  anything,
  countOf,
  Field,
  flag,
  id,
  listOf,
  moment,
  name,
  number,
  oneBy,
  pieces,
  type Read,
  record,
  text,
} from './reading.ts';
import { scannerProgress } from './scanner.ts';
import { tradeBlock } from './trades.ts';

const namePair = nameInEach.or({ ru: '—', en: '—' });
export type TextPair = Read<typeof nameInEach>;

const pouchSummary = record(() => ({
  count: number.needed,
  cap: pieces.or(6),
  full: flag,
  nextHomeStoneAt: moment.orNull,
}));
export type PouchSummary = Read<typeof pouchSummary>;

export const stoneRock = record(() => ({
  /** A rock family of the catalogue, or "CLASTIC_UNDIFF". */
  family: text,
  shelfId: id.or(''),
  /** "typical", or the rock's description in the geological source. */
  caption: text,
  unitName: text.orNull,
  formationName: text.orNull,
  /** `topMa` is the younger bound. */
  age: record({ label: text.orNull, topMa: number.orNull, bottomMa: number.orNull }).orNull,
}));
export type StoneRock = Read<typeof stoneRock>;

export const pouchStone = record(() => ({
  id: id.needed,
  /** "home" for a stone from home, otherwise its source, for example "walk". */
  origin: text,
  createdAt: moment.or(''),
  /** Null for a stone from home, which is of the rock at the player's home. */
  rock: stoneRock.orNull,
}));
export type PouchStone = Read<typeof pouchStone>;

/** The collected samples of one creature. */
const pouchStack = record(() => ({
  cardId: id.needed,
  cardKey: id.or(''),
  name,
  figure: silhouette.orNull,
  age: record({ firstMa: number.orNull, lastMa: number.orNull }),
  step: number.or(1),
  /** Samples collected for the next study step. */
  count: number.needed,
  /** Null when the study is complete. */
  need: pieces.orNull,
  ready: readyToStudy,
  finds: number,
  reconstructions: number,
  /** Gifts are enabled if any stack has this number. */
  giftWaiting: number.optional,
  onShelf: number.optional,
  /** Friends who lack this card. */
  neededBy: listOf(id).optional,
  shelve: shelveState.orNull.optional,
}));
export type PouchStack = Read<typeof pouchStack>;

export const pouchAnswer = record(() => ({
  ...pouchSummary.fields,
  count: countOf('stones'),
  stones: listOf(pouchStone),
  /** The rock at the player's last known position. */
  here: stoneRock.orNull,
  /** Absent while study is disabled. */
  samples: listOf(pouchStack).optional,
  /** Number of stacks that can be studied now. */
  readyCount: new Field<number>(
    () => undefined,
    ({ samples }) => ((samples ?? []) as PouchStack[]).filter(({ ready }) => ready).length,
  ),
  /** Absent while trading is disabled. */
  trade: tradeBlock.optional,
}));
export type PouchAnswer = Read<typeof pouchAnswer>;

const stoneMineral = record(() => ({
  id: id.needed,
  found: flag.optional,
  name: namePair,
  scientific: text,
  caption: text,
  /** One per study level. */
  facts: listOf(nameInEach),
  studyLevel: countOf('facts'),
  studySteps: pieces.optional,
}));
export type StoneMineral = Read<typeof stoneMineral>;

const stoneJunk = record(() => ({
  id: id.needed,
  icon: text.orNull,
  name: namePair,
  fact: nameInEach.or({ ru: '', en: '' }),
}));
export type StoneJunk = Read<typeof stoneJunk>;

const foundAmong = (minerals: StoneMineral[]) => minerals.filter(({ found }) => found).length;

const stoneShelf = record(() => ({
  id: id.needed,
  /** "anyRock" for the shelf that accepts every rock. */
  caption: text,
  name: namePair,
  minerals: listOf(stoneMineral),
  found: number.orFrom(({ minerals }) => foundAmong(minerals as StoneMineral[])),
  total: countOf('minerals'),
}));
export type StoneShelf = Read<typeof stoneShelf>;

export const stoneCollectionAnswer = record(() => ({
  pouch: pouchSummary.orNull,
  shelves: listOf(stoneShelf),
  mineralsFound: number.orFrom(({ shelves }) =>
    (shelves as StoneShelf[]).reduce((sum, { found }) => sum + found, 0),
  ),
  junk: record({ items: listOf(stoneJunk), found: countOf('items') }),
}));
export type StoneCollectionAnswer = Read<typeof stoneCollectionAnswer>;

const stoneResult = oneBy(
  'kind',
  { mineral: { mineral: stoneMineral }, junk: { junk: stoneJunk }, other: {} },
  {
    /** The player's first stone of this rock. */
    isNew: flag,
    /** Present if opening this stone unlocked a fact. */
    factUnlocked: anything.optional,
  },
);
export type StoneResult = Read<typeof stoneResult>;

export const stoneOpenAnswer = record(() => ({
  stone: record({ id: id.or('') }),
  pouch: pouchSummary.orNull,
  result: stoneResult.or({ kind: 'other', isNew: false }),
  replayed: flag,
  xpGained: number,
  rock: stoneRock.orNull,
  /** A map point on a different rock. */
  nextOtherRock: record({ pointId: id.needed, distanceM: number.needed }).orNull,
  badgeUp: listOf(badgeUp).optional,
  scanner: scannerProgress.orNull,
  starterKit: starterKit.orNull.optional,
}));
export type StoneOpenAnswer = Read<typeof stoneOpenAnswer>;

export const studyAnswer = record(() => ({
  /** The study step that was just reached. */
  step: number.needed,
  study: record({ samples: number, need: pieces.orNull, ready: flag }),
  fact: studyFact.or({ type: 'none', step: 2, values: {} }),
  xp: record({ gained: number }),
  /** The card of another stack that can be studied. */
  nextReady: id.orNull,
  replayed: flag,
  scanner: scannerProgress.orNull,
}));
export type StudyAnswer = Read<typeof studyAnswer>;

/** A stone that the player got from a scan, and the updated pouch. */
export const scanPouchStone = record(() => ({
  stone: pouchStone,
  count: number.needed,
  cap: pieces.needed,
}));
export type ScanPouchStone = Read<typeof scanPouchStone>;
