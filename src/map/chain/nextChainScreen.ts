import type { SoftAsk } from '@/asks/softAsk';
import type { StarterKit } from '@/contract/guidance';
import { kitScreenDue } from '@/guidance/starterKit';
import type { BoxQueueEntry } from '@/social/boxes/boxQueue';

/** Screens that open over the map after an event, in order of priority. */
export type ChainScreen =
  'box' | 'inviteGift' | 'walkSummary' | 'starterKit' | 'signInOffer' | 'newbieWeek' | 'notifyAsk';

export type ChainFacts = {
  /** A gift or a trade that has arrived in a box. */
  box: BoxQueueEntry | null;
  /**
   * A gift for an invite: a friend joined through the player's invite, or the player through a
   * friend's.
   */
  hasInviteGift: boolean;
  walkStateKnown: boolean;
  walking: boolean;
  /** A finished walk whose summary the player has not seen. */
  summaryId: string | null;
  kit: StarterKit | null;
  kitSeen: boolean;
  /** A guest whose trial is over and who has not been offered to sign in yet. */
  offersSignIn: boolean;
  /** The newbie week is complete and has not been celebrated yet. */
  weekDue: boolean;
  /** The server's soft ask, queued or open. */
  ask: SoftAsk | null;
};

/** The screens that have opened since the map was mounted, so that they do not open again. */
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
  // Skip the celebration of the week right after that of an album.
  if (isNew('newbieWeek') && facts.weekDue && walkStateKnown && !fromAlbum) return 'newbieWeek';
  const isAsked = ask?.kind === 'notifications' && ask !== opened.ask;
  return isAsked && isHome ? 'notifyAsk' : null;
}
