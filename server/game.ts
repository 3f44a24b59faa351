import type { Kind, Tier } from '../src/contract/card.ts';
import type { TerrainPulse } from '../src/contract/mapPoints.ts';
import type { WeatherNow } from '../src/contract/weather.ts';
import { fetchGoogleKeys, type GoogleSettings } from './auth/googleIdentity.ts';
import { createTokens, loadTokenKey, type Tokens } from './auth/tokens.ts';
import type { OfferedPackage } from './dev/madeUpPackages.ts';
import { createPushService, type PushService } from './push/pushService.ts';
import { type AnswerStore, createAnswerStore } from './store/answers.ts';
import { dropOldData, inTransaction, openDatabase } from './store/database.ts';
import { createFriendStore, type FriendStore } from './store/friends.ts';
import { createGiftStore, type GiftStore } from './store/gifts.ts';
import { createInviteStore, type InviteStore } from './store/invites.ts';
import { createOpenedStoneStore, type OpenedStoneStore } from './store/openedStones.ts';
import { createPlayerStore, type PlayerStore } from './store/players.ts';
import { createRecordStore, type RecordStore } from './store/records.ts';
import { createSharedPageStore, type SharedPageStore } from './store/sharedPages.ts';
import { createSpareStore, type SpareStore } from './store/sparesAway.ts';
import { createTradeStore, type TradeStore } from './store/trades.ts';
import type { RevivalCause } from './world/weather.ts';

type WishedFind = {
  taxonId: string;
  kind?: Kind;
  finish?: Tier;
  /** A rare creature comes whole, not part by part. */
  whole?: boolean;
  /** How many creatures it is shown among, itself included. */
  plates?: number;
};

/** What the endpoints stand on. */
export type Game = {
  players: PlayerStore;
  records: RecordStore;
  answers: AnswerStore;
  openedStones: OpenedStoneStore;
  sharedPages: SharedPageStore;
  gifts: GiftStore;
  spares: SpareStore;
  friends: FriendStore;
  trades: TradeStore;
  invites: InviteStore;
  pushes: PushService;
  tokens: Tokens;
  google: GoogleSettings;
  /** Searches of the ground that other players nearby may still see. */
  pulses: (TerrainPulse & { playerId: string })[];
  /** What each player's phone last said about notifications. */
  notificationPermission: Map<string, string>;
  /** New players are administrators, without an extended reach. */
  administrators: boolean;

  /** Whoever is faster rides. */
  fastestWalkMps: number;

  // Set by the controls for tests
  /** Albums are a later part of the game, which not every server has. */
  hasAlbums: boolean;
  /** The same weather everywhere, instead of the world's own. */
  weather: WeatherNow | null;
  /** What the next scan that finds a creature finds. */
  nextFind: WishedFind | null;
  /** What the next stone holds: a mineral or an oddity, by its id. */
  nextStone: string | null;
  /** What the download site offers as a newer version of the app. */
  offeredPackage: OfferedPackage | null;
  /** Sites that revive without waiting for their cause. */
  revivals: Map<string, RevivalCause>;

  now(): Date;
  /** Only forward, and for good. */
  shiftClock(ms: number): void;
  transaction<T>(work: () => T): T;
  /** After a deletion: what is gone can no longer be read from the disk either. */
  dropOldData(): void;
  close(): void;
};

type GameOptions = {
  /** The browser's stand-in accounts may sign in. */
  dev?: boolean;
  administrators?: boolean;
};

export function openGame(
  dataDir: string,
  { dev = false, administrators = false }: GameOptions = {},
): Game {
  const database = openDatabase(dataDir);
  const records = createRecordStore(database);
  const players = createPlayerStore(database);
  // Kept with the data: players who have lived through a day must not be sent back before it.
  let aheadMs = records.get<number>('clock', 'aheadMs') ?? 0;
  return {
    players,
    records,
    answers: createAnswerStore(database),
    openedStones: createOpenedStoneStore(database),
    sharedPages: createSharedPageStore(database),
    gifts: createGiftStore(database),
    spares: createSpareStore(database),
    friends: createFriendStore(database),
    trades: createTradeStore(database),
    invites: createInviteStore(database),
    pushes: createPushService(),
    tokens: createTokens(loadTokenKey(dataDir)),
    google: {
      acceptStandIn: dev,
      clientId: process.env.GOOGLE_WEB_CLIENT_ID || null,
      fetchKeys: fetchGoogleKeys,
    },
    pulses: [],
    notificationPermission: new Map(),
    // In the browser the arrow keys walk at 20 m/s.
    fastestWalkMps: dev ? 22 : 5,
    administrators,
    hasAlbums: true,
    weather: null,
    nextFind: null,
    nextStone: null,
    offeredPackage: null,
    revivals: new Map(),
    now: () => new Date(Date.now() + aheadMs),
    shiftClock: (ms) => {
      aheadMs += ms;
      records.put('clock', 'aheadMs', aheadMs);
    },
    transaction: (work) => inTransaction(database, () => players.together(work)),
    dropOldData: () => dropOldData(database),
    close: () => database.close(),
  };
}
