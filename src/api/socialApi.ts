import type { InviteRedeemRequest } from '@/contract/invites';
import type { ShareDraftRequest, ShareUpload } from '@/contract/share';
import type { TradeRequest, TradeShelveRequest } from '@/contract/trades';
import { get, post } from './client';

/** Reports whether the player installed the game from a gift link. The server counts them. */
const via = (install: boolean | undefined) =>
  install === true ? { viaInstall: true as const } : {};

/** Invites, gifts, friends, trades and sharing. */
export const socialApi = {
  getInvite: () => get('/v1/me/invite'),
  markInviteSeen: () => post('/v1/me/invite/seen'),
  redeemInvite: (request: InviteRedeemRequest) => post('/v1/me/invite/redeem', { body: request }),
  markInviteGiftShown: (giftId: string) =>
    post('/v1/me/invite/gifts/:giftId/shown', { params: { giftId } }),

  getMyGifts: () => get('/v1/me/gifts'),
  getGiftStack: (cardId: string) => get('/v1/me/gifts/stacks/:cardId', { params: { cardId } }),
  createGift: (sampleId: string, friendId?: string | null) =>
    post('/v1/me/gifts', { body: friendId ? { sampleId, friendId } : { sampleId } }),
  revokeGift: (giftId: string) => post('/v1/me/gifts/:giftId/revoke', { params: { giftId } }),
  markGiftsOpenedSeen: (ids?: string[]) =>
    post('/v1/me/gifts/opened/seen', { body: ids ? { ids } : {} }),

  getIncomingGift: (giftId: string) => get('/v1/me/gifts/in/:giftId', { params: { giftId } }),
  openIncomingGift: (giftId: string, viaInstall?: boolean) =>
    post('/v1/me/gifts/in/:giftId/open', { params: { giftId }, body: via(viaInstall) }),
  getGiftPreview: (code: string) => get('/v1/gifts/:code', { params: { code } }),
  openGift: (code: string, viaInstall?: boolean) =>
    post('/v1/gifts/:code/open', { params: { code }, body: via(viaInstall) }),
  claimGift: (code: string, viaInstall?: boolean) =>
    post('/v1/gifts/:code/claim', { params: { code }, body: via(viaInstall) }),

  getFriends: () => get('/v1/me/friends'),
  getFriend: (friendId: string) => get('/v1/me/friends/:friendId', { params: { friendId } }),
  removeFriend: (friendId: string) =>
    post('/v1/me/friends/:friendId/remove', { params: { friendId } }),

  getTrades: () => get('/v1/me/trades'),
  getTradeOffer: (cardId: string, partnerSampleId?: string) =>
    get('/v1/me/trades/stacks/:cardId', { params: { cardId }, query: { partnerSampleId } }),
  makeTrade: (request: TradeRequest) => post('/v1/me/trades', { body: request }),
  getIncomingTrades: () => get('/v1/me/trades/incoming'),
  markTradeSeen: (tradeId: string) => post('/v1/me/trades/:tradeId/seen', { params: { tradeId } }),

  getTradeShelf: () => get('/v1/me/trades/shelf'),
  shelveTradeSample: (request: TradeShelveRequest) =>
    post('/v1/me/trades/shelf', { body: request }),
  takeTradeSample: (sampleId: string) =>
    post('/v1/me/trades/shelf/:sampleId/take', { params: { sampleId } }),
  takeAllTradeSamples: () => post('/v1/me/trades/shelf/take-all'),

  getShareDraft: (request: ShareDraftRequest, signal?: AbortSignal) =>
    post('/v1/share/draft', { body: request, signal }),
  uploadShare: (upload: ShareUpload, signal?: AbortSignal) =>
    post('/v1/share', { body: upload, signal }),
};
