import type { AuthAnswer, GuestKeys, MeAnswer } from './account.ts';
import type { CollectionAnswer, TaxonId } from './album.ts';
import type { BadgesAnswer } from './badges.ts';
import type { AssembliesAnswer, Card } from './card.ts';
import type {
  FriendAnswer,
  FriendRemoveAnswer,
  FriendsAnswer,
  GiftClaimAnswer,
  GiftCreateAnswer,
  GiftOpenAnswer,
  GiftPreviewAnswer,
  GiftRevokeAnswer,
  GiftStackAnswer,
  MyGiftsAnswer,
} from './gifts.ts';
import type {
  AskCarrierAnswer,
  AskOutcome,
  PlaceHereAnswer,
  StarterKitEvent,
  StarterKitEventAnswer,
} from './guidance.ts';
import type { InviteAnswer, InviteRedeemAnswer, InviteRedeemRequest } from './invites.ts';
import type { LooksAnswer } from './looks.ts';
import type {
  FootRouteAnswer,
  GeoHintAnswer,
  MapPointsAnswer,
  PositionQuality,
  ScanPreviewAnswer,
  TerrainScanAnswer,
} from './mapPoints.ts';
import type { PouchAnswer, StoneCollectionAnswer, StoneOpenAnswer, StudyAnswer } from './pouch.ts';
import type {
  GameNameAnswer,
  GameNameChoice,
  GameNameOptionsAnswer,
  PushProbeAnswer,
  PushRegistration,
  WalkCallChange,
  WalkCallSettings,
} from './profile.ts';
import type { LayerSamplesAnswer, ScanAnswer, ScanRequest } from './scan.ts';
import type {
  ShareDraftAnswer,
  ShareDraftRequest,
  ShareUpload,
  ShareUploadAnswer,
} from './share.ts';
import type {
  IncomingTradesAnswer,
  TradeMadeAnswer,
  TradeOfferAnswer,
  TradeRequest,
  TradeShelfAnswer,
  TradeShelveAnswer,
  TradeShelveRequest,
  TradesScreenAnswer,
  TradeTakeAllAnswer,
  TradeTakeAnswer,
} from './trades.ts';
import type { WalkFinishAnswer, WalkStateAnswer, WalkTaskReplaceAnswer } from './walks.ts';
import type { WhereToLookAnswer, WhereToLookTargetAnswer } from './whereToLook.ts';

type At = { lat: number; lng: number };
/** The server counts players who installed the game for a gift. */
type GiftVisit = { viaInstall?: true };

/**
 * Every call of the app to its server: what goes into it, and what comes back. The app's calls and the
 * server's endpoints take their types from here. Of an `undefined` answer nothing is read.
 */
export type Calls = {
  // Session and account
  'POST /v1/auth/guest': { body: GuestKeys; answer: AuthAnswer };
  'POST /v1/auth/google': { body: { idToken: string }; answer: AuthAnswer };
  'POST /v1/auth/google/link': { body: { idToken: string }; answer: AuthAnswer };
  'GET /v1/me': { answer: MeAnswer };
  'DELETE /v1/me': { answer: undefined };
  'POST /v1/me/push-token': { body: PushRegistration; answer: undefined };
  'DELETE /v1/me/push-token': { body: { token: string }; answer: undefined };
  'POST /v1/me/push-token/test': { body: { delaySec: number }; answer: PushProbeAnswer };
  'GET /v1/me/walk-call': { answer: WalkCallSettings };
  'PUT /v1/me/walk-call': { body: WalkCallChange; answer: WalkCallSettings };
  'GET /v1/me/game-name/options': { answer: GameNameOptionsAnswer };
  'POST /v1/me/game-name': { body: GameNameChoice; answer: GameNameAnswer };
  'POST /v1/me/game-name/renamed-seen': { answer: undefined };
  'POST /v1/me/asks/outcome': { body: AskOutcome; answer: undefined };

  // Map, and where to look
  'GET /v1/map-points': { query: At & { radiusM?: number }; answer: MapPointsAnswer };
  'GET /v1/place-here': { query: At; answer: PlaceHereAnswer };
  'GET /v1/geo/hint': { answer: GeoHintAnswer };
  'POST /v1/map/terrain-scan': { body: At & PositionQuality; answer: TerrainScanAnswer };
  'GET /v1/map/foot-route': {
    query: { fromLat: number; fromLng: number; toLat: number; toLng: number };
    answer: FootRouteAnswer;
  };
  'GET /v1/where-to-look': {
    query: { taxonId: TaxonId } & Partial<At>;
    answer: WhereToLookAnswer;
  };
  'GET /v1/me/where-to-look/target': { answer: WhereToLookTargetAnswer };
  'PUT /v1/me/where-to-look/target': {
    body: { taxonId: TaxonId };
    answer: WhereToLookTargetAnswer;
  };
  'DELETE /v1/me/where-to-look/target': { answer: WhereToLookTargetAnswer };

  // Scans
  'GET /v1/scan/preview': { query: At; answer: ScanPreviewAnswer };
  'POST /v1/scan': { body: ScanRequest; answer: ScanAnswer };
  'GET /v1/layers/:unitId/samples': { query: { limit?: number }; answer: LayerSamplesAnswer };

  // Collection
  'GET /v1/collection': { query: { limit?: number }; answer: CollectionAnswer };
  'GET /v1/assemblies': { answer: AssembliesAnswer };
  'POST /v1/me/auto-assembled/seen': { body: { cardIds: string[] }; answer: undefined };
  'GET /v1/cards/:cardId': { answer: Card };

  // Badges and looks
  'GET /v1/badges': { answer: BadgesAnswer };
  'POST /v1/badges/seen': { answer: undefined };
  'GET /v1/looks': { answer: LooksAnswer };
  'POST /v1/looks/wear': { body: { lookId: string }; answer: LooksAnswer };
  'POST /v1/looks/seen': { answer: undefined };

  // Pouch, stones and study
  'GET /v1/me/pouch': { answer: PouchAnswer };
  'GET /v1/me/stones': { answer: StoneCollectionAnswer };
  'POST /v1/me/pouch/stones/:stoneId/open': { answer: StoneOpenAnswer };
  'POST /v1/me/pouch/samples/:cardId/study': { body: { targetStep: 2 | 3 }; answer: StudyAnswer };

  // Walks and first steps
  'GET /v1/walks/summary': { answer: WalkStateAnswer };
  'POST /v1/walks/current/finish': { answer: WalkFinishAnswer };
  'POST /v1/walks/:walkId/seen': { answer: undefined };
  'POST /v1/walk-task/replace': {
    /** The task that is given away. Sent twice, the call gives away no other. */
    query: { taskId?: string };
    body: Partial<At>;
    answer: WalkTaskReplaceAnswer;
  };
  'POST /v1/me/starter-kit/events': {
    body: { event: StarterKitEvent };
    answer: StarterKitEventAnswer;
  };
  'POST /v1/me/starter-kit/screen-seen': { answer: AskCarrierAnswer };
  'POST /v1/me/newbie-week/seen': { answer: AskCarrierAnswer };

  // Invites
  'GET /v1/me/invite': { answer: InviteAnswer };
  'POST /v1/me/invite/seen': { answer: undefined };
  'POST /v1/me/invite/redeem': { body: InviteRedeemRequest; answer: InviteRedeemAnswer };
  'POST /v1/me/invite/gifts/:giftId/shown': { answer: undefined };

  // Gifts and friends
  'GET /v1/me/gifts': { answer: MyGiftsAnswer };
  'POST /v1/me/gifts': { body: { sampleId: string; friendId?: string }; answer: GiftCreateAnswer };
  'GET /v1/me/gifts/stacks/:cardId': { answer: GiftStackAnswer };
  'POST /v1/me/gifts/opened/seen': { body: { ids?: string[] }; answer: undefined };
  'GET /v1/me/gifts/in/:giftId': { answer: GiftPreviewAnswer };
  'POST /v1/me/gifts/in/:giftId/open': { body: GiftVisit; answer: GiftOpenAnswer };
  'POST /v1/me/gifts/:giftId/revoke': { answer: GiftRevokeAnswer };
  'GET /v1/gifts/:code': { answer: GiftPreviewAnswer };
  'POST /v1/gifts/:code/open': { body: GiftVisit; answer: GiftOpenAnswer };
  'POST /v1/gifts/:code/claim': { body: GiftVisit; answer: GiftClaimAnswer };
  'GET /v1/me/friends': { answer: FriendsAnswer };
  'GET /v1/me/friends/:friendId': { answer: FriendAnswer };
  'POST /v1/me/friends/:friendId/remove': { answer: FriendRemoveAnswer };

  // Trades
  'GET /v1/me/trades': { answer: TradesScreenAnswer };
  'POST /v1/me/trades': { body: TradeRequest; answer: TradeMadeAnswer };
  'GET /v1/me/trades/incoming': { answer: IncomingTradesAnswer };
  'GET /v1/me/trades/stacks/:cardId': {
    query: { partnerSampleId?: string };
    answer: TradeOfferAnswer;
  };
  'POST /v1/me/trades/:tradeId/seen': { answer: undefined };
  'GET /v1/me/trades/shelf': { answer: TradeShelfAnswer };
  'POST /v1/me/trades/shelf': { body: TradeShelveRequest; answer: TradeShelveAnswer };
  'POST /v1/me/trades/shelf/:sampleId/take': { answer: TradeTakeAnswer };
  'POST /v1/me/trades/shelf/take-all': { answer: TradeTakeAllAnswer };

  // Share posters
  'POST /v1/share/draft': { body: ShareDraftRequest; answer: ShareDraftAnswer };
  'POST /v1/share': { body: ShareUpload; answer: ShareUploadAnswer };
};

export type CallName = keyof Calls;

type ParamNames<Path> = Path extends `${string}:${infer Rest}`
  ? Rest extends `${infer Name}/${infer After}`
    ? Name | ParamNames<After>
    : Rest
  : never;

/** The ids in a call's path, by the names after its colons. */
export type ParamsOf<Path extends string> = { [Name in ParamNames<Path>]: string };
export type QueryOf<Name extends CallName> = Calls[Name] extends { query: infer Query }
  ? Query
  : undefined;
export type BodyOf<Name extends CallName> = Calls[Name] extends { body: infer Body }
  ? Body
  : undefined;
export type AnswerOf<Name extends CallName> = Calls[Name]['answer'];
