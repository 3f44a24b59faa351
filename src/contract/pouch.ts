import { badgeUp } from './badges.ts';
import { readyToStudy, silhouette, studyFact } from './card.ts';
import { shelveState } from './gifts.ts';
import { starterKit } from './guidance.ts';
import { nameInEach } from './languages.ts';
import { scannerProgress } from './scanner.ts';
import {
  anything,
  cappedCount,
  countOf,
  discriminatedUnion,
  Field,
  flag,
  type Infer,
  id,
  listOf,
  moment,
  name,
  number,
  object,
  text,
} from './schema.ts';
import { tradeBlock } from './trades.ts';

const namePair = nameInEach.default({ ru: '—', en: '—' });
export type LocalizedText = Infer<typeof nameInEach>;

const pouchSummary = object(() => ({
  count: number.required,
  cap: cappedCount.default(6),
  full: flag,
  nextHomeStoneAt: moment.orNull,
}));
export type PouchSummary = Infer<typeof pouchSummary>;

export const stoneRock = object(() => ({
  /** A rock family of the catalogue, or "CLASTIC_UNDIFF". */
  family: text,
  shelfId: id.default(''),
  /** "typical", or the rock's description in the geological source. */
  caption: text,
  unitName: text.orNull,
  formationName: text.orNull,
  /** `topMa` is the younger bound. */
  age: object({ label: text.orNull, topMa: number.orNull, bottomMa: number.orNull }).orNull,
}));
export type StoneRock = Infer<typeof stoneRock>;

export const pouchStone = object(() => ({
  id: id.required,
  /** "home" for a stone from home, otherwise its source, for example "walk". */
  origin: text,
  createdAt: moment.default(''),
  /** Null for a stone from home, which takes the rock of the place where it is opened. */
  rock: stoneRock.orNull,
}));
export type PouchStone = Infer<typeof pouchStone>;

/** The collected samples of one creature. */
export const pouchStack = object(() => ({
  cardId: id.required,
  cardKey: id.default(''),
  name,
  figure: silhouette.orNull,
  age: object({ firstMa: number.orNull, lastMa: number.orNull }),
  step: number.default(1),
  /** Samples collected for the next study step. */
  count: number.required,
  /** Null when the study is complete. */
  need: cappedCount.orNull,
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
export type PouchStack = Infer<typeof pouchStack>;

export const pouchAnswer = object(() => ({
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
export type PouchAnswer = Infer<typeof pouchAnswer>;

const stoneMineral = object(() => ({
  id: id.required,
  found: flag.optional,
  name: namePair,
  scientific: text,
  caption: text,
  /** One per study level. */
  facts: listOf(nameInEach),
  studyLevel: countOf('facts'),
  studySteps: cappedCount.optional,
}));
export type StoneMineral = Infer<typeof stoneMineral>;

const stoneJunk = object(() => ({
  id: id.required,
  icon: text.orNull,
  name: namePair,
  fact: nameInEach.default({ ru: '', en: '' }),
}));
export type StoneJunk = Infer<typeof stoneJunk>;

const foundAmong = (minerals: StoneMineral[]) => minerals.filter(({ found }) => found).length;

const stoneShelf = object(() => ({
  id: id.required,
  /** "anyRock" for the shelf that accepts every rock. */
  caption: text,
  name: namePair,
  minerals: listOf(stoneMineral),
  found: number.defaultFrom(({ minerals }) => foundAmong(minerals as StoneMineral[])),
  total: countOf('minerals'),
}));
export type StoneShelf = Infer<typeof stoneShelf>;

export const stoneCollectionAnswer = object(() => ({
  pouch: pouchSummary.orNull,
  shelves: listOf(stoneShelf),
  mineralsFound: number.defaultFrom(({ shelves }) =>
    (shelves as StoneShelf[]).reduce((sum, { found }) => sum + found, 0),
  ),
  junk: object({ items: listOf(stoneJunk), found: countOf('items') }),
}));
export type StoneCollectionAnswer = Infer<typeof stoneCollectionAnswer>;

const stoneResult = discriminatedUnion(
  'kind',
  { mineral: { mineral: stoneMineral }, junk: { junk: stoneJunk }, other: {} },
  {
    /** The player has not found this mineral or item before. */
    isNew: flag,
    /** Present if opening this stone unlocked a fact. */
    factUnlocked: anything.optional,
  },
);
export type StoneResult = Infer<typeof stoneResult>;

export const stoneOpenAnswer = object(() => ({
  stone: object({ id: id.default('') }),
  pouch: pouchSummary.orNull,
  result: stoneResult.default({ kind: 'other', isNew: false }),
  replayed: flag,
  xpGained: number,
  rock: stoneRock.orNull,
  /** A map point on a different rock. */
  nextOtherRock: object({ pointId: id.required, distanceM: number.required }).orNull,
  badgeUp: listOf(badgeUp).optional,
  scanner: scannerProgress.orNull,
  starterKit: starterKit.orNull.optional,
}));
export type StoneOpenAnswer = Infer<typeof stoneOpenAnswer>;

export const studyAnswer = object(() => ({
  /** The study step that was just reached. */
  step: number.required,
  study: object({ samples: number, need: cappedCount.orNull, ready: flag }),
  fact: studyFact.default({ type: 'none', step: 2, values: {} }),
  xp: object({ gained: number }),
  /** The card of another stack that can be studied. */
  nextReady: id.orNull,
  replayed: flag,
  scanner: scannerProgress.orNull,
}));
export type StudyAnswer = Infer<typeof studyAnswer>;

/** A stone that the player got from a scan, and the updated pouch. */
export const scanPouchStone = object(() => ({
  stone: pouchStone,
  count: number.required,
  cap: cappedCount.required,
}));
export type ScanPouchStone = Infer<typeof scanPouchStone>;
