import type { CardKind, Tier } from '../src/contract/card.ts';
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
  kind?: CardKind;
  finish?: Tier;
  /** Gives a rare creature at once, not part by part. */
  whole?: boolean;
  /** Number of plates in the drum, including the find. */
  plates?: number;
};

/** The data stores, services and settings that all endpoints use. */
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
  /** Recent terrain searches, which other players nearby see as waves. */
  pulses: (TerrainPulse & { playerId: string })[];
  /** The notification permission that each player's phone last reported. */
  notificationPermission: Map<string, string>;
  /** New guests are administrators, without a larger scan range. */
  administrators: boolean;

  /** Faster movement does not count as walking. */
  fastestWalkMps: number;

  // Set by the test controls
  /** Without albums, the server behaves like one from before that feature. */
  hasAlbums: boolean;
  /** The weather everywhere. Null for generated weather. */
  weather: WeatherNow | null;
  /** The next find of any player. */
  nextFind: WishedFind | null;
  /** The content of the next stone: the id of a mineral or a junk item. */
  nextStone: string | null;
  /** The app update that the download site offers. */
  offeredPackage: OfferedPackage | null;
  /** Sites that are revived without their usual cause. */
  revivals: Map<string, RevivalCause>;

  now(): Date;
  /** Moves the clock forward. Persists across restarts. */
  shiftClock(ms: number): void;
  transaction<T>(work: () => T): T;
  /** Removes deleted data from the disk too. */
  dropOldData(): void;
  close(): void;
};

type GameOptions = {
  /** Accepts the browser's built-in test accounts. */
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
  // Persisted, because the clock must not go back for existing players.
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
    // In the browser, the arrow keys walk at 20 m/s.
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
