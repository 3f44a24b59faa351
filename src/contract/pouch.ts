import type { BadgeUp } from './badges.ts';
import type { Silhouette, StudyFact } from './card.ts';
import type { ShelveState } from './gifts.ts';
import type { StarterKit } from './guidance.ts';
import type { ScannerProgress } from './scanner.ts';
import type { TradeBlock } from './trades.ts';

/** A text in both languages. */
export type TextPair = { ru: string; en: string };

export type PouchSummary = {
  count: number;
  cap: number;
  full: boolean;
  nextHomeStoneAt: string;
};

export type StoneRock = {
  /** A rock of the catalogue, or "CLASTIC_UNDIFF". */
  family: string;
  shelfId: string;
  /** "typical", or the rock's own wording. */
  caption: string;
  unitName: string | null;
  formationName: string | null;
  /** `topMa` is the younger bound. */
  age: { label: string | null; topMa: number | null; bottomMa: number | null } | null;
};

export type PouchStone = {
  id: string;
  /** "home" for a stone of the home place, else where it was brought from, such as "walk". */
  origin: string;
  createdAt: string;
  /** Null for a home stone: it is of the rock the player lives on. */
  rock: StoneRock | null;
};

/** The samples of one creature, gathered for study. */
export type PouchStack = {
  cardId: string;
  cardKey: string;
  name: string;
  figure: Silhouette | null;
  age: { firstMa: number | null; lastMa: number | null };
  step: 1 | 2 | 3;
  /** Gathered towards the next step. */
  count: number;
  /** Null when the study is complete. */
  need: number | null;
  ready: boolean;
  finds: number;
  reconstructions: number;
  /** A number on any stack turns gifting on. */
  giftWaiting?: number;
  onShelf?: number;
  /** Friends who lack the card. */
  neededBy?: string[];
  shelve?: ShelveState | null;
};

export type PouchAnswer = PouchSummary & {
  stones: PouchStone[];
  /** The rock at the player's last known position. */
  here: StoneRock | null;
  /** Absent while study is off. */
  samples?: PouchStack[];
  /** Stacks that can be studied now. */
  readyCount: number;
  /** Absent while trading is off. */
  trade?: TradeBlock;
};

export type StoneMineral = {
  id: string;
  found?: boolean;
  name: TextPair;
  scientific: string;
  caption: string;
  studyLevel: number;
  studySteps?: number;
  /** One per level reached. */
  facts: TextPair[];
};

export type StoneJunk = { id: string; icon: string | null; name: TextPair; fact: TextPair };

export type StoneShelf = {
  id: string;
  /** "anyRock" for the shelf of any rock. */
  caption: string;
  name: TextPair;
  found: number;
  total: number;
  minerals: StoneMineral[];
};

export type StoneCollectionAnswer = {
  pouch: PouchSummary;
  mineralsFound: number;
  shelves: StoneShelf[];
  junk: { found: number; items: StoneJunk[] };
};

export type StoneResult = {
  /** The first of its kind. */
  isNew: boolean;
  /** Present when this opening unlocked a fact. */
  factUnlocked?: unknown;
} & ({ kind: 'mineral'; mineral: StoneMineral } | { kind: 'junk'; junk: StoneJunk });

export type StoneOpenAnswer = {
  stone: { id: string };
  pouch: PouchSummary;
  result: StoneResult;
  replayed: boolean;
  xpGained: number;
  rock: StoneRock | null;
  /** A map point that stands on another rock. */
  nextOtherRock: { pointId: string; distanceM: number } | null;
  badgeUp?: BadgeUp[];
  scanner: ScannerProgress | null;
  starterKit?: StarterKit | null;
};

export type StudyAnswer = {
  /** The step now reached. */
  step: 2 | 3;
  study: { samples: number; need: number | null; ready: boolean };
  fact: StudyFact;
  xp: { gained: number };
  /** The card of another stack that can be studied. */
  nextReady: string | null;
  replayed: boolean;
  scanner: ScannerProgress | null;
};

/** A stone that a scan put into the pouch, and the pouch after it. */
export type ScanPouchStone = { stone: PouchStone; count: number; cap: number };
