import type { InviteAnswer } from '../../../src/contract/invites.ts';
import type { Random } from '../../world/chance.ts';
import type { Position } from '../../world/position.ts';
import type { Ledger } from './ledger.ts';
import type { Person } from './person.ts';
import type { Phone } from './phone.ts';

/** One value, by the place that shows it. `undefined` is ignored. */
export type Values = Record<string, unknown>;
type Agree = (what: string, values: Values) => void;

export type Clock = {
  now(): Date;
  /** Moves the clock forward for all players. */
  pass(ms: number): Promise<void>;
};

/** A simulated player, with everything learned from responses. */
export type Player = {
  person: Person;
  phone: Phone;
  ledger: Ledger;
  at: Position;
  /** The distance up to this position has been counted. */
  countedTo: Position;
  /** The invitation that the player shows to new players. */
  invite: InviteAnswer | null;
  clock: Clock;
  chance: Random;
  /** Reports an error if the values differ. */
  agree: Agree;
};

export const minuteMs = 60_000;
export const hourMs = 60 * minuteMs;

/** Today's date in the player's time zone. */
export const dayOf = ({ clock, phone }: Player): string =>
  clock.now().toLocaleDateString('sv', { timeZone: phone.timezone });
