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
  /** A rock of the catalogue, or "CLASTIC_UNDIFF". */
  family: text,
  shelfId: id.or(''),
  /** "typical", or the rock's own wording. */
  caption: text,
  unitName: text.orNull,
  formationName: text.orNull,
  /** `topMa` is the younger bound. */
  age: record({ label: text.orNull, topMa: number.orNull, bottomMa: number.orNull }).orNull,
}));
export type StoneRock = Read<typeof stoneRock>;

export const pouchStone = record(() => ({
  id: id.needed,
  /** "home" for a stone of the home place, else where it was brought from, such as "walk". */
  origin: text,
  createdAt: moment.or(''),
  /** Null for a home stone: it is of the rock the player lives on. */
  rock: stoneRock.orNull,
}));
export type PouchStone = Read<typeof pouchStone>;

/** The samples of one creature, gathered for study. */
const pouchStack = record(() => ({
  cardId: id.needed,
  cardKey: id.or(''),
  name,
  figure: silhouette.orNull,
  age: record({ firstMa: number.orNull, lastMa: number.orNull }),
  step: number.or(1),
  /** Gathered towards the next step. */
  count: number.needed,
  /** Null when the study is complete. */
  need: pieces.orNull,
  ready: readyToStudy,
  finds: number,
  reconstructions: number,
  /** A number on any stack turns gifting on. */
  giftWaiting: number.optional,
  onShelf: number.optional,
  /** Friends who lack the card. */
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
  /** Absent while study is off. */
  samples: listOf(pouchStack).optional,
  /** Stacks that can be studied now. */
  readyCount: new Field<number>(
    () => undefined,
    ({ samples }) => ((samples ?? []) as PouchStack[]).filter(({ ready }) => ready).length,
  ),
  /** Absent while trading is off. */
  trade: tradeBlock.optional,
}));
export type PouchAnswer = Read<typeof pouchAnswer>;

const stoneMineral = record(() => ({
  id: id.needed,
  found: flag.optional,
  name: namePair,
  scientific: text,
  caption: text,
  /** One per level reached. */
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
  /** "anyRock" for the shelf of any rock. */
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
    /** The first of its kind. */
    isNew: flag,
    /** Present when this opening unlocked a fact. */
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
  /** A map point that stands on another rock. */
  nextOtherRock: record({ pointId: id.needed, distanceM: number.needed }).orNull,
  badgeUp: listOf(badgeUp).optional,
  scanner: scannerProgress.orNull,
  starterKit: starterKit.orNull.optional,
}));
export type StoneOpenAnswer = Read<typeof stoneOpenAnswer>;

export const studyAnswer = record(() => ({
  /** The step now reached. */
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

/** A stone that a scan put into the pouch, and the pouch after it. */
export const scanPouchStone = record(() => ({
  stone: pouchStone,
  count: number.needed,
  cap: pieces.needed,
}));
export type ScanPouchStone = Read<typeof scanPouchStone>;
