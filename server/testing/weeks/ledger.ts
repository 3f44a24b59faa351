import type { Kind, Tier } from '../../../src/contract/card.ts';
import type { SampleKind } from '../../../src/contract/gifts.ts';
import { tierRank } from '../../world/finish.ts';

/** Without an id where the answer that brought it named none. */
export type Spare = { id: string | null; kind: SampleKind; finish: Tier };

export type Held = {
  cardId: string;
  copies: number;
  kind: Kind;
  finish: Tier;
  step: number;
  spares: Spare[];
  /** What others have given, and what went into the card. */
  given: Spare[];
};

/** A rare creature that is not whole yet. */
export type Begun = { found: number; required: number; kind: Kind };
export const noParts: Begun = { found: 0, required: 0, kind: 'INFERRED' };

export type Walk = {
  cards: string[];
  points: Set<string>;
  scans: number;
  stones: Set<string>;
  xpBefore: number;
  /** When it was over. */
  xp: number;
  km: number;
  kitDone: string[];
  tasksDone: string[];
  lastAt: number;
};

type Away = { taxonId: string; spare: Spare };
/** `to`: the friend whom it is for. A link is for whoever comes first. */
type Sent = Away & { to: Ledger | null; byLink: boolean; at: number };

/**
 * What one player would write down: only what answers have told of each deed, never what the server
 * keeps. At the end of a day every answer has to say the same.
 */
export type Ledger = {
  playerId: string;
  guest: boolean;
  beganAt: number;
  scans: number;
  xp: number;
  /** The highest level that was celebrated. */
  level: number;
  creatures: Record<string, Held>;
  /** Rocks and places, each by the key of its card. */
  ground: Set<string>;
  begun: Record<string, Begun>;
  /** Rare creatures that were completed while the player was away. No answer names their cells. */
  completed: Set<string>;
  cells: Record<string, Record<string, 'open' | 'gold'>>;
  extras: Record<string, Set<string>>;
  sites: Set<string>;
  firstFinds: number;
  days: Set<string>;
  months: Set<number>;
  km: number;
  lit: number;
  /** Stones that were promised for later. */
  owedStones: number;
  stones: Set<string>;
  nextHomeStoneAt: string | null;
  minerals: Record<string, number>;
  junk: Set<string>;
  looks: Set<string>;
  badges: Record<string, number>;
  tasksDone: Set<string>;
  kitDone: Set<string>;
  kitClosed: boolean;
  weekCells: number;
  /** Gifts of the first week that are still to show: a strong signal, and a card that shines. */
  signalOwed: boolean;
  shineOwed: boolean;
  goal: string | null;
  goalsFound: number;
  walk: Walk | null;
  /** The last one that was worth a summary, until that has been read. */
  walked: Walk | null;
  friends: Set<Ledger>;
  /** When a friendship has ended. */
  parted: Map<Ledger, number>;
  invitedBy: Ledger | null;
  invited: Set<Ledger>;
  /** Gifts of this player's that nobody has opened yet. */
  sent: Map<string, Sent>;
  /** What became of the others, as their receivers were told. */
  opened: Map<string, string>;
  shelf: Map<string, Away>;
};

export const newWalk = ({ xp }: Ledger): Walk => ({
  cards: [],
  points: new Set(),
  scans: 0,
  stones: new Set(),
  xpBefore: xp,
  xp,
  km: 0,
  kitDone: [],
  tasksDone: [],
  lastAt: 0,
});

export const newLedger = (playerId: string, beganAt: number): Ledger => ({
  playerId,
  guest: true,
  beganAt,
  scans: 0,
  xp: 0,
  level: 1,
  creatures: {},
  ground: new Set(),
  begun: {},
  completed: new Set(),
  cells: {},
  extras: {},
  sites: new Set(),
  firstFinds: 0,
  days: new Set(),
  months: new Set(),
  km: 0,
  lit: 0,
  owedStones: 0,
  stones: new Set(),
  nextHomeStoneAt: null,
  minerals: {},
  junk: new Set(),
  looks: new Set(),
  badges: {},
  tasksDone: new Set(),
  kitDone: new Set(),
  kitClosed: false,
  weekCells: 0,
  signalOwed: false,
  shineOwed: false,
  goal: null,
  goalsFound: 0,
  walk: null,
  walked: null,
  friends: new Set(),
  parted: new Map(),
  invitedBy: null,
  invited: new Set(),
  sent: new Map(),
  opened: new Map(),
  shelf: new Map(),
});

export const brighter = (a: Tier, b: Tier): Tier => (tierRank(a) >= tierRank(b) ? a : b);
export const sampleKind = (kind: Kind): SampleKind =>
  kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION';

export const newHeld = (cardId: string, kind: Kind, finish: Tier): Held => ({
  cardId,
  copies: 1,
  kind,
  finish,
  step: 1,
  spares: [],
  given: [],
});

/** Parts are spares once the creature is whole without them. */
export const partsAsSpares = ({ found, kind }: Begun): Spare[] =>
  Array.from({ length: found }, () => ({ id: null, kind: sampleKind(kind), finish: 'COMMON' }));
