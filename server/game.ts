import { createTokens, loadTokenKey, type Tokens } from './auth/tokens.ts';
import { inTransaction, openDatabase } from './store/database.ts';
import { createPlayerStore, type PlayerStore } from './store/players.ts';

/** What the endpoints stand on. */
export type Game = {
  /** Started for development: the browser's stand-in accounts may sign in. */
  dev: boolean;
  players: PlayerStore;
  tokens: Tokens;
  /** The game's clock. Development can set it forward. */
  now(): Date;
  shiftClock(ms: number): void;
  transaction<T>(work: () => T): T;
  close(): void;
};

export function openGame(dataDir: string, dev: boolean): Game {
  const database = openDatabase(dataDir);
  let shiftMs = 0;
  return {
    dev,
    players: createPlayerStore(database),
    tokens: createTokens(loadTokenKey(dataDir)),
    now: () => new Date(Date.now() + shiftMs),
    shiftClock: (ms) => {
      shiftMs += ms;
    },
    transaction: (work) => inTransaction(database, work),
    close: () => database.close(),
  };
}
