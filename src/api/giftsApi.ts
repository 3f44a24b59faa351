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
} from '@/contract/gifts';
import type { InviteAnswer, InviteRedeemAnswer, InviteRedeemRequest } from '@/contract/invites';
import { apiPath } from './apiPath';
import { get, post } from './verbs';

/** The server counts players who installed the game for the gift. */
const via = (install: boolean | undefined) => (install === true ? { viaInstall: true } : {});

export const giftsApi = {
  getInvite: () => get<InviteAnswer>('/v1/me/invite'),
  markInviteSeen: () => post('/v1/me/invite/seen'),
  redeemInvite: (request: InviteRedeemRequest) =>
    post<InviteRedeemAnswer>('/v1/me/invite/redeem', request),
  markInviteGiftShown: async (giftId: string) => post(apiPath`/v1/me/invite/gifts/${giftId}/shown`),

  getMyGifts: () => get<MyGiftsAnswer>('/v1/me/gifts'),
  getGiftStack: async (cardId: string) =>
    get<GiftStackAnswer>(apiPath`/v1/me/gifts/stacks/${cardId}`),
  createGift: (sampleId: string, friendId?: string | null) =>
    post<GiftCreateAnswer>('/v1/me/gifts', friendId ? { sampleId, friendId } : { sampleId }),
  revokeGift: async (giftId: string) =>
    post<GiftRevokeAnswer>(apiPath`/v1/me/gifts/${giftId}/revoke`),
  markGiftsOpenedSeen: (ids?: string[]) => post('/v1/me/gifts/opened/seen', ids ? { ids } : {}),

  getIncomingGift: async (giftId: string) =>
    get<GiftPreviewAnswer>(apiPath`/v1/me/gifts/in/${giftId}`),
  openIncomingGift: async (giftId: string, viaInstall?: boolean) =>
    post<GiftOpenAnswer>(apiPath`/v1/me/gifts/in/${giftId}/open`, via(viaInstall)),
  getGiftPreview: async (code: string) => get<GiftPreviewAnswer>(apiPath`/v1/gifts/${code}`),
  openGift: async (code: string, viaInstall?: boolean) =>
    post<GiftOpenAnswer>(apiPath`/v1/gifts/${code}/open`, via(viaInstall)),
  claimGift: async (code: string, viaInstall?: boolean) =>
    post<GiftClaimAnswer>(apiPath`/v1/gifts/${code}/claim`, via(viaInstall)),

  getFriends: () => get<FriendsAnswer>('/v1/me/friends'),
  getFriend: async (friendId: string) => get<FriendAnswer>(apiPath`/v1/me/friends/${friendId}`),
  removeFriend: async (friendId: string) =>
    post<FriendRemoveAnswer>(apiPath`/v1/me/friends/${friendId}/remove`),
};
