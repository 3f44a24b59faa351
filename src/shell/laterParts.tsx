/** One entry for each: the compiler knows what the file exports, and what its component takes. */
export const parts = {
  fault: () => (require('./ScreenFault') as typeof import('./ScreenFault')).ScreenFault,
  hosts: () => (require('./LaterHosts') as typeof import('./LaterHosts')).LaterHosts,
  signIn: () =>
    (require('@/signIn/SignInScreen') as typeof import('@/signIn/SignInScreen')).SignInScreen,
  introduction: () => (require('./Introduction') as typeof import('./Introduction')).Introduction,
  map: () => (require('@/map/MapTab') as typeof import('@/map/MapTab')).MapTab,
  album: () =>
    (require('@/collection/AlbumTab') as typeof import('@/collection/AlbumTab')).AlbumTab,
  card: () =>
    (require('@/card/CardDetailScreen') as typeof import('@/card/CardDetailScreen'))
      .CardDetailScreen,
  albumClosed: () =>
    (require('@/collection/closed/ClosedAlbum') as typeof import('@/collection/closed/ClosedAlbum'))
      .ClosedAlbum,
  profile: () =>
    (require('@/profile/ProfileScreen') as typeof import('@/profile/ProfileScreen')).ProfileScreen,
  assemblies: () =>
    (
      require('@/collection/assemblies/AssembliesScreen') as typeof import('@/collection/assemblies/AssembliesScreen')
    ).AssembliesScreen,
  study: () =>
    (require('@/pouch/study/PouchStudy') as typeof import('@/pouch/study/PouchStudy')).PouchStudy,
  dataSources: () =>
    (require('@/profile/DataSourcesScreen') as typeof import('@/profile/DataSourcesScreen'))
      .DataSourcesScreen,
  pouch: () => (require('@/pouch/PouchScreen') as typeof import('@/pouch/PouchScreen')).PouchScreen,
  stones: () =>
    (require('@/pouch/shelf/StonesScreen') as typeof import('@/pouch/shelf/StonesScreen'))
      .StonesScreen,
  stone: () =>
    (require('@/pouch/stone/StoneScreen') as typeof import('@/pouch/stone/StoneScreen'))
      .StoneScreen,
  looks: () => (require('@/looks/LooksScreen') as typeof import('@/looks/LooksScreen')).LooksScreen,
  signInOffer: () =>
    (require('@/guidance/SignInOfferScreen') as typeof import('@/guidance/SignInOfferScreen'))
      .SignInOfferScreen,
  notifyAsk: () =>
    (require('@/guidance/NotifAskScreen') as typeof import('@/guidance/NotifAskScreen'))
      .NotifAskScreen,
  signedIn: () =>
    (require('@/guidance/SignedInScreen') as typeof import('@/guidance/SignedInScreen'))
      .SignedInScreen,
  starterKitDone: () =>
    (require('@/guidance/StarterKitDoneScreen') as typeof import('@/guidance/StarterKitDoneScreen'))
      .StarterKitDoneScreen,
  gift: () =>
    (require('@/social/boxes/GiftScreen') as typeof import('@/social/boxes/GiftScreen')).GiftScreen,
  tradeBox: () =>
    (require('@/social/boxes/TradeBoxScreen') as typeof import('@/social/boxes/TradeBoxScreen'))
      .TradeBoxScreen,
  friends: () =>
    (require('@/social/friends/FriendsScreen') as typeof import('@/social/friends/FriendsScreen'))
      .FriendsScreen,
  trades: () =>
    (require('@/social/trades/TradesScreen') as typeof import('@/social/trades/TradesScreen'))
      .TradesScreen,
  invite: () =>
    (require('@/social/invites/InviteScreen') as typeof import('@/social/invites/InviteScreen'))
      .InviteScreen,
  inviteGift: () =>
    (
      require('@/social/invites/InviteGiftScreen') as typeof import('@/social/invites/InviteGiftScreen')
    ).InviteGiftScreen,
  newbieWeek: () =>
    (require('@/guidance/NewbieWeekScreen') as typeof import('@/guidance/NewbieWeekScreen'))
      .NewbieWeekScreen,
  walkSummary: () =>
    (require('@/walkSummary/WalkSummaryScreen') as typeof import('@/walkSummary/WalkSummaryScreen'))
      .WalkSummaryScreen,
};

export type LaterParts = typeof parts;

/**
 * What the first drawing does without. In a browser it comes as one file right after that, so that no
 * screen needs the network to open. Everywhere, the code of a part runs when it is first drawn.
 */
export function laterPart<Name extends keyof LaterParts>(name: Name) {
  require('@/i18n/allTexts');
  return parts[name]() as ReturnType<LaterParts[Name]>;
}
