import { authAnswer, type GuestKeys, meAnswer } from './account.ts';
import { collectionAnswer, type TaxonId } from './album.ts';
import { badgesAnswer } from './badges.ts';
import { assembliesAnswer, card } from './card.ts';
import {
  friendAnswer,
  friendRemoveAnswer,
  friendsAnswer,
  giftClaimAnswer,
  giftCreateAnswer,
  giftOpenAnswer,
  giftPreviewAnswer,
  giftStackAnswer,
  myGiftsAnswer,
} from './gifts.ts';
import {
  type AskOutcome,
  askCarrierAnswer,
  placeHereAnswer,
  type StarterKitEvent,
  starterKitEventAnswer,
} from './guidance.ts';
import { type InviteRedeemRequest, inviteAnswer, inviteRedeemAnswer } from './invites.ts';
import { looksAnswer } from './looks.ts';
import {
  footRouteAnswer,
  geoHintAnswer,
  mapPointsAnswer,
  type PositionQuality,
  scanPreviewAnswer,
  terrainScanAnswer,
} from './mapPoints.ts';
import { pouchAnswer, stoneCollectionAnswer, stoneOpenAnswer, studyAnswer } from './pouch.ts';
import {
  type GameNameChoice,
  gameNameAnswer,
  gameNameOptionsAnswer,
  type PushRegistration,
  pushProbeAnswer,
  type WalkCallChange,
  walkCallSettings,
} from './profile.ts';
import { layerSamplesAnswer, type ScanRequest, scanAnswer } from './scan.ts';
import type { Infer, Schema } from './schema.ts';
import {
  type ShareDraftRequest,
  type ShareUpload,
  shareDraftAnswer,
  shareUploadAnswer,
} from './share.ts';
import {
  incomingTradesAnswer,
  type TradeRequest,
  type TradeShelveRequest,
  tradeMadeAnswer,
  tradeOfferAnswer,
  tradeShelfAnswer,
  tradeShelveAnswer,
  tradesScreenAnswer,
  tradeTakeAllAnswer,
  tradeTakeAnswer,
} from './trades.ts';
import { walkFinishAnswer, walkStateAnswer, walkTaskReplaceAnswer } from './walks.ts';
import { whereToLookAnswer, whereToLookTargetAnswer } from './whereToLook.ts';

export type LatLng = { lat: number; lng: number };
/** Set if the player installed the game to open this gift. The server counts these installs. */
type GiftVisit = { viaInstall?: true };

/** The type of a request's query or body. It has no value at run time. */
const sent = <Value extends object>() => ({}) as Value;

/**
 * All API calls with the type of their request and the schema of their response. The app's client
 * and the server's endpoints take their types from here. `answer: null`: the response has no body
 * to read.
 */
export const calls = {
  // Session and account
  'POST /v1/auth/guest': { body: sent<GuestKeys>(), answer: authAnswer },
  'POST /v1/auth/google': { body: sent<{ idToken: string }>(), answer: authAnswer },
  'POST /v1/auth/google/link': { body: sent<{ idToken: string }>(), answer: authAnswer },
  'GET /v1/me': { answer: meAnswer },
  'DELETE /v1/me': { answer: null },
  'POST /v1/me/push-token': { body: sent<PushRegistration>(), answer: null },
  'DELETE /v1/me/push-token': { body: sent<{ token: string }>(), answer: null },
  'POST /v1/me/push-token/test': { body: sent<{ delaySec: number }>(), answer: pushProbeAnswer },
  'GET /v1/me/walk-call': { answer: walkCallSettings },
  'PUT /v1/me/walk-call': { body: sent<WalkCallChange>(), answer: walkCallSettings },
  'GET /v1/me/game-name/options': { answer: gameNameOptionsAnswer },
  'POST /v1/me/game-name': { body: sent<GameNameChoice>(), answer: gameNameAnswer },
  'POST /v1/me/game-name/renamed-seen': { answer: null },
  'POST /v1/me/asks/outcome': { body: sent<AskOutcome>(), answer: null },

  // Map, and where to look
  'GET /v1/map-points': { query: sent<LatLng & { radiusM?: number }>(), answer: mapPointsAnswer },
  'GET /v1/place-here': { query: sent<LatLng>(), answer: placeHereAnswer },
  'GET /v1/geo/hint': { answer: geoHintAnswer },
  'POST /v1/map/terrain-scan': {
    body: sent<LatLng & PositionQuality>(),
    answer: terrainScanAnswer,
  },
  'GET /v1/map/foot-route': {
    query: sent<{ fromLat: number; fromLng: number; toLat: number; toLng: number }>(),
    answer: footRouteAnswer,
  },
  'GET /v1/where-to-look': {
    query: sent<{ taxonId: TaxonId } & Partial<LatLng>>(),
    answer: whereToLookAnswer,
  },
  'GET /v1/me/where-to-look/target': { answer: whereToLookTargetAnswer },
  'PUT /v1/me/where-to-look/target': {
    body: sent<{ taxonId: TaxonId }>(),
    answer: whereToLookTargetAnswer,
  },
  'DELETE /v1/me/where-to-look/target': { answer: whereToLookTargetAnswer },

  // Scans
  'GET /v1/scan/preview': { query: sent<LatLng>(), answer: scanPreviewAnswer },
  'POST /v1/scan': { body: sent<ScanRequest>(), answer: scanAnswer },
  'GET /v1/layers/:unitId/samples': {
    query: sent<{ limit?: number }>(),
    answer: layerSamplesAnswer,
  },

  // Collection
  'GET /v1/collection': { query: sent<{ limit?: number }>(), answer: collectionAnswer },
  'GET /v1/assemblies': { answer: assembliesAnswer },
  'POST /v1/me/auto-assembled/seen': { body: sent<{ cardIds: string[] }>(), answer: null },
  'GET /v1/cards/:cardId': { answer: card },

  // Badges and looks
  'GET /v1/badges': { answer: badgesAnswer },
  'POST /v1/badges/seen': { answer: null },
  'GET /v1/looks': { answer: looksAnswer },
  'POST /v1/looks/wear': { body: sent<{ lookId: string }>(), answer: looksAnswer },
  'POST /v1/looks/seen': { answer: null },

  // Pouch, stones and study
  'GET /v1/me/pouch': { answer: pouchAnswer },
  'GET /v1/me/stones': { answer: stoneCollectionAnswer },
  'POST /v1/me/pouch/stones/:stoneId/open': { answer: stoneOpenAnswer },
  'POST /v1/me/pouch/samples/:cardId/study': {
    body: sent<{ targetStep: 2 | 3 }>(),
    answer: studyAnswer,
  },

  // Walks and first steps
  'GET /v1/walks/summary': { answer: walkStateAnswer },
  'POST /v1/walks/current/finish': { answer: walkFinishAnswer },
  'POST /v1/walks/:walkId/seen': { answer: null },
  'POST /v1/walk-task/replace': {
    /** The task to replace. Sending the same id twice replaces it only once. */
    query: sent<{ taskId?: string }>(),
    body: sent<Partial<LatLng>>(),
    answer: walkTaskReplaceAnswer,
  },
  'POST /v1/me/starter-kit/events': {
    body: sent<{ event: StarterKitEvent }>(),
    answer: starterKitEventAnswer,
  },
  'POST /v1/me/starter-kit/screen-seen': { answer: askCarrierAnswer },
  'POST /v1/me/newbie-week/seen': { answer: askCarrierAnswer },

  // Invites
  'GET /v1/me/invite': { answer: inviteAnswer },
  'POST /v1/me/invite/seen': { answer: null },
  'POST /v1/me/invite/redeem': { body: sent<InviteRedeemRequest>(), answer: inviteRedeemAnswer },
  'POST /v1/me/invite/gifts/:giftId/shown': { answer: null },

  // Gifts and friends
  'GET /v1/me/gifts': { answer: myGiftsAnswer },
  'POST /v1/me/gifts': {
    body: sent<{ sampleId: string; friendId?: string }>(),
    answer: giftCreateAnswer,
  },
  'GET /v1/me/gifts/stacks/:cardId': { answer: giftStackAnswer },
  'POST /v1/me/gifts/opened/seen': { body: sent<{ ids?: string[] }>(), answer: null },
  'GET /v1/me/gifts/in/:giftId': { answer: giftPreviewAnswer },
  'POST /v1/me/gifts/in/:giftId/open': { body: sent<GiftVisit>(), answer: giftOpenAnswer },
  'POST /v1/me/gifts/:giftId/revoke': { answer: null },
  'GET /v1/gifts/:code': { answer: giftPreviewAnswer },
  'POST /v1/gifts/:code/open': { body: sent<GiftVisit>(), answer: giftOpenAnswer },
  'POST /v1/gifts/:code/claim': { body: sent<GiftVisit>(), answer: giftClaimAnswer },
  'GET /v1/me/friends': { answer: friendsAnswer },
  'GET /v1/me/friends/:friendId': { answer: friendAnswer },
  'POST /v1/me/friends/:friendId/remove': { answer: friendRemoveAnswer },

  // Trades
  'GET /v1/me/trades': { answer: tradesScreenAnswer },
  'POST /v1/me/trades': { body: sent<TradeRequest>(), answer: tradeMadeAnswer },
  'GET /v1/me/trades/incoming': { answer: incomingTradesAnswer },
  'GET /v1/me/trades/stacks/:cardId': {
    query: sent<{ partnerSampleId?: string }>(),
    answer: tradeOfferAnswer,
  },
  'POST /v1/me/trades/:tradeId/seen': { answer: null },
  'GET /v1/me/trades/shelf': { answer: tradeShelfAnswer },
  'POST /v1/me/trades/shelf': { body: sent<TradeShelveRequest>(), answer: tradeShelveAnswer },
  'POST /v1/me/trades/shelf/:sampleId/take': { answer: tradeTakeAnswer },
  'POST /v1/me/trades/shelf/take-all': { answer: tradeTakeAllAnswer },

  // Share posters
  'POST /v1/share/draft': { body: sent<ShareDraftRequest>(), answer: shareDraftAnswer },
  'POST /v1/share': { body: sent<ShareUpload>(), answer: shareUploadAnswer },
} satisfies Record<string, { query?: object; body?: object; answer: Schema<unknown> | null }>;

type Part<Of> = Of extends Schema<unknown> ? Infer<Of> : Of extends null ? undefined : Of;
/** The request and response types of each call. */
export type Calls = {
  [Name in keyof typeof calls]: {
    [Of in keyof (typeof calls)[Name]]: Part<(typeof calls)[Name][Of]>;
  };
};

export type CallName = keyof Calls;

type ParamNames<Path> = Path extends `${string}:${infer Rest}`
  ? Rest extends `${infer Name}/${infer After}`
    ? Name | ParamNames<After>
    : Rest
  : never;

/** The path parameters of a call, named as in the path: `:id` becomes `id`. */
export type ParamsOf<Path extends string> = { [Name in ParamNames<Path>]: string };
export type QueryOf<Name extends CallName> = Calls[Name] extends { query: infer Query }
  ? Query
  : undefined;
export type BodyOf<Name extends CallName> = Calls[Name] extends { body: infer Body }
  ? Body
  : undefined;
export type AnswerOf<Name extends CallName> = Calls[Name]['answer'];
