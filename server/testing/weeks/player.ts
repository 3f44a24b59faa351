import type { InviteAnswer } from '../../../src/contract/invites.ts';
import type { Chance } from '../../world/chance.ts';
import type { Position } from '../../world/position.ts';
import type { Ledger } from './ledger.ts';
import type { Person } from './person.ts';
import type { Phone } from './phone.ts';

/** One thing, and what each place tells of it. A place that is silent tells `undefined`. */
export type Tellings = Record<string, unknown>;
export type Agree = (what: string, tellings: Tellings) => void;

export type Clock = {
  now(): Date;
  /** Lets time pass for everybody. */
  pass(ms: number): Promise<void>;
};

/** Somebody with a phone, and all that this phone has told. */
export type Player = {
  person: Person;
  phone: Phone;
  ledger: Ledger;
  at: Position;
  /** The way up to here was long enough to count. */
  countedTo: Position;
  /** What the player tells friends who are new to the game. */
  invite: InviteAnswer | null;
  clock: Clock;
  chance: Chance;
  /** Notes a fault when two places tell different things. */
  agree: Agree;
};

export const minuteMs = 60_000;
export const hourMs = 60 * minuteMs;

/** The player's own calendar. */
export const dayOf = ({ clock, phone }: Player): string =>
  clock.now().toLocaleDateString('sv', { timeZone: phone.timezone });
