import type { SoftAsk } from '@/asks/softAsk';
import type { StarterKit } from '@/contract/guidance';
import { kitScreenDue } from '@/guidance/starterKit';
import type { BoxQueueEntry } from '@/social/boxes/boxQueue';

/** What follows an event over the map. Their order is the order in which they come. */
export type ChainScreen =
  'box' | 'inviteGift' | 'walkSummary' | 'starterKit' | 'signInOffer' | 'newbieWeek' | 'notifyAsk';

export type ChainFacts = {
  /** What somebody has given to the player waits in a box. */
  box: BoxQueueEntry | null;
  /** A friend came through the player's invite, or the player through a friend's: it has brought a gift. */
  hasInviteGift: boolean;
  walkStateKnown: boolean;
  walking: boolean;
  /** A walk that has ended and was not looked at. */
  summaryId: string | null;
  kit: StarterKit | null;
  kitSeen: boolean;
  /** A guest whose trial is over, and who was not offered to sign in yet. */
  offersSignIn: boolean;
  /** The first week is whole, and was not celebrated yet. */
  weekDue: boolean;
  /** What the server would like to ask, waiting or on its way. */
  ask: SoftAsk | null;
};

/** What has been opened since the map is there: none of it comes twice. */
export type ChainOpened = {
  screens: ReadonlySet<ChainScreen>;
  summaryId: string | null;
  ask: SoftAsk | null;
};

export function nextChainScreen(
  facts: ChainFacts,
  opened: ChainOpened,
  fromAlbum: boolean,
): ChainScreen | null {
  const { summaryId, kit, kitSeen, walkStateKnown, walking, ask } = facts;
  const isHome = walkStateKnown && !walking;
  const isNew = (screen: ChainScreen) => !opened.screens.has(screen);

  if (facts.box) return 'box';
  if (facts.hasInviteGift) return 'inviteGift';
  if (summaryId !== null) {
    return summaryId === opened.summaryId ? null : 'walkSummary';
  }
  const walk = { stateKnown: walkStateKnown, current: walking, pendingSummary: false };
  if (isNew('starterKit') && kitScreenDue(kit, walk, kitSeen)) {
    return 'starterKit';
  }
  if (isNew('signInOffer') && facts.offersSignIn && kit?.status === 'open' && isHome) {
    return 'signInOffer';
  }
  // The player has just celebrated an album.
  if (isNew('newbieWeek') && facts.weekDue && walkStateKnown && !fromAlbum) return 'newbieWeek';
  const isAsked = ask?.kind === 'notifications' && ask !== opened.ask;
  return isAsked && isHome ? 'notifyAsk' : null;
}
