import crypto from 'node:crypto';
import { syncBuiltinESMExports } from 'node:module';
import { type Random, seededRandom } from '../../world/chance.ts';

/** All simulations begin at the same time, because weather, sky and weekdays depend on it. */
const firstMorning = Date.UTC(2027, 10, 20, 11);

/**
 * Replaces the random numbers and the clock of this process, so that a seed always gives the same
 * simulation. Time passes only through the test controls. `release` restores everything.
 */
export function playFromSeed(seed: number): { chance: Random; release(): void } {
  const { random } = Math;
  const { now } = Date;
  const { randomUUID } = crypto;
  const ids = seededRandom('ids', seed);
  const hex = (length: number) =>
    Array.from({ length }, () => Math.floor(ids() * 16).toString(16)).join('');
  const set = (dice: Random, clock: () => number, uuid: typeof randomUUID) => {
    Math.random = dice;
    Date.now = clock;
    crypto.randomUUID = uuid;
    syncBuiltinESMExports();
  };
  set(
    seededRandom('world', seed),
    () => firstMorning,
    () => `${hex(8)}-${hex(4)}-4${hex(3)}-8${hex(3)}-${hex(12)}`,
  );
  return { chance: seededRandom('players', seed), release: () => set(random, now, randomUUID) };
}
