import type { CardKind, Tier } from '../../../src/contract/card.ts';
import type { SampleKind } from '../../../src/contract/gifts.ts';
import { tierRank } from '../../world/finish.ts';

/** `id` is null if the response did not contain it. */
export type Spare = { id: string | null; kind: SampleKind; finish: Tier };

export type Held = {
  cardId: string;
  copies: number;
  kind: CardKind;
  finish: Tier;
  step: number;
  spares: Spare[];
  /** Spares from other players that became part of the card. */
  given: Spare[];
};

/** A rare creature with missing parts. */
export type Begun = { found: number; required: number; kind: CardKind };
export const noParts: Begun = { found: 0, required: 0, kind: 'INFERRED' };

export type Walk = {
  cards: string[];
  points: Set<string>;
  scans: number;
  stones: Set<string>;
  xpBefore: number;
  /** Total experience at the end of the walk. */
  xp: number;
  km: number;
  kitDone: string[];
  tasksDone: string[];
  lastAt: number;
};

type Away = { taxonId: string; spare: Spare };
/** `to` is the friend who gets the gift. It is null for a link that nobody has opened. */
type Sent = Away & { to: Ledger | null; byLink: boolean; at: number };

/**
 * Everything that a player has learned from responses. At the end of each day, all responses have
 * to agree with it.
 */
export type Ledger = {
  playerId: string;
  guest: boolean;
  beganAt: number;
  scans: number;
  xp: number;
  /** The highest level that was reported. */
  level: number;
  creatures: Record<string, Held>;
  /** Card keys of rocks and places. */
  ground: Set<string>;
  begun: Record<string, Begun>;
  /** Rare creatures that were completed overnight. No response contains their album cells. */
  completed: Set<string>;
  cells: Record<string, Record<string, 'open' | 'gold'>>;
  extras: Record<string, Set<string>>;
  sites: Set<string>;
  firstFinds: number;
  days: Set<string>;
  months: Set<number>;
  km: number;
  lit: number;
  /** Number of promised stones that have not arrived yet. */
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
  /** Promised gifts of the first week: a strong signal, and a shiny card. */
  signalOwed: boolean;
  shineOwed: boolean;
  goal: string | null;
  goalsFound: number;
  walk: Walk | null;
  /** The last finished walk, until its summary was read. */
  walked: Walk | null;
  friends: Set<Ledger>;
  /** Time at which each friendship ended. */
  parted: Map<Ledger, number>;
  invitedBy: Ledger | null;
  invited: Set<Ledger>;
  /** Sent gifts that are still unopened. */
  sent: Map<string, Sent>;
  /** Results of the opened gifts, as the receivers saw them. */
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
export const sampleKind = (kind: CardKind): SampleKind =>
  kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION';

export const newHeld = (cardId: string, kind: CardKind, finish: Tier): Held => ({
  cardId,
  copies: 1,
  kind,
  finish,
  step: 1,
  spares: [],
  given: [],
});

/** Turns parts into spares, for when the creature is complete without them. */
export const partsAsSpares = ({ found, kind }: Begun): Spare[] =>
  Array.from({ length: found }, () => ({ id: null, kind: sampleKind(kind), finish: 'COMMON' }));
