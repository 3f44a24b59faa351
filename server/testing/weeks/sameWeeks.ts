import crypto from 'node:crypto';
import { syncBuiltinESMExports } from 'node:module';
import { type Chance, seededChance } from '../../world/chance.ts';

/** Every week begins in the same one, whenever it is played: weather, sky and weekdays are part of it. */
const firstMorning = Date.UTC(2027, 10, 20, 11);

/**
 * Gives this process dice and a clock of its own, so that the same seed plays the same weeks again. Time
 * only passes when the server's controls set it forward. Hands back what puts everything as it was.
 */
export function playFromSeed(seed: number): { chance: Chance; release(): void } {
  const { random } = Math;
  const { now } = Date;
  const { randomUUID } = crypto;
  const ids = seededChance('ids', seed);
  const hex = (length: number) =>
    Array.from({ length }, () => Math.floor(ids() * 16).toString(16)).join('');
  const set = (dice: Chance, clock: () => number, uuid: typeof randomUUID) => {
    Math.random = dice;
    Date.now = clock;
    crypto.randomUUID = uuid;
    syncBuiltinESMExports();
  };
  set(
    seededChance('world', seed),
    () => firstMorning,
    () => `${hex(8)}-${hex(4)}-4${hex(3)}-8${hex(3)}-${hex(12)}`,
  );
  return { chance: seededChance('players', seed), release: () => set(random, now, randomUUID) };
}
