import { CardDetailScreen } from '@/cardScreen/CardDetailScreen';
import { AlbumTab } from '@/collection/AlbumTab';
import { AssembliesScreen } from '@/collection/assemblies/AssembliesScreen';
import { ClosedAlbum } from '@/collection/closed/ClosedAlbum';
import { NewbieWeekScreen } from '@/guidance/NewbieWeekScreen';
import { NotifAskScreen } from '@/guidance/NotifAskScreen';
import { SignedInScreen } from '@/guidance/SignedInScreen';
import { SignInOfferScreen } from '@/guidance/SignInOfferScreen';
import { StarterKitDoneScreen } from '@/guidance/StarterKitDoneScreen';
import { LooksScreen } from '@/looks/LooksScreen';
import { MapTab } from '@/map/MapTab';
import { PouchScreen } from '@/pouch/PouchScreen';
import { StonesScreen } from '@/pouch/shelf/StonesScreen';
import { StoneScreen } from '@/pouch/stone/StoneScreen';
import { PouchStudy } from '@/pouch/study/StudyScreen';
import { DataSourcesScreen } from '@/profile/DataSourcesScreen';
import { ProfileScreen } from '@/profile/ProfileScreen';
import { SignInScreen } from '@/signIn/SignInScreen';
import { GiftScreen } from '@/social/boxes/GiftScreen';
import { TradeBoxScreen } from '@/social/boxes/TradeBoxScreen';
import { FriendsScreen } from '@/social/friends/FriendsScreen';
import { InviteGiftScreen } from '@/social/invites/InviteGiftScreen';
import { InviteScreen } from '@/social/invites/InviteScreen';
import { TradesScreen } from '@/social/trades/TradesScreen';
import { WalkSummaryScreen } from '@/walkSummary/WalkSummaryScreen';
import { GlobalHosts } from './GlobalHosts';
import { Introduction } from './Introduction';
import { ScreenErrorFallback } from './ScreenErrorFallback';

/**
 * One line for each part. Metro's `inlineRequires` runs the module of a part only when its function
 * is called, on the first render.
 */
export const parts = {
  fault: () => ScreenErrorFallback,
  hosts: () => GlobalHosts,
  signIn: () => SignInScreen,
  introduction: () => Introduction,
  map: () => MapTab,
  album: () => AlbumTab,
  card: () => CardDetailScreen,
  albumClosed: () => ClosedAlbum,
  profile: () => ProfileScreen,
  assemblies: () => AssembliesScreen,
  study: () => PouchStudy,
  dataSources: () => DataSourcesScreen,
  pouch: () => PouchScreen,
  stones: () => StonesScreen,
  stone: () => StoneScreen,
  looks: () => LooksScreen,
  signInOffer: () => SignInOfferScreen,
  notifyAsk: () => NotifAskScreen,
  signedIn: () => SignedInScreen,
  starterKitDone: () => StarterKitDoneScreen,
  gift: () => GiftScreen,
  tradeBox: () => TradeBoxScreen,
  friends: () => FriendsScreen,
  trades: () => TradesScreen,
  invite: () => InviteScreen,
  inviteGift: () => InviteGiftScreen,
  newbieWeek: () => NewbieWeekScreen,
  walkSummary: () => WalkSummaryScreen,
};

export type LaterParts = typeof parts;

/**
 * The parts that the first render leaves out. A browser loads them as one file right afterwards, so
 * that no screen needs the network to open. On all platforms, a part's code runs on its first
 * render.
 */
export function laterPart<Name extends keyof LaterParts>(name: Name) {
  require('@/i18n/allTexts');
  return parts[name]() as ReturnType<LaterParts[Name]>;
}
