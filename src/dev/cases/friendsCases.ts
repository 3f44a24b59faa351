import type { FriendAnswer, FriendNeed, FriendsAnswer } from '@/contract/gifts';
import { genusOf, giftLimits } from './giftCases';
import { caseFamily } from './memberOf';
import { caseStacks } from './pouchCases';
import { DEV_GIFT_FROM, friendNames, inTurn, longName } from './sampleNames';

type FrozenFriend = { phase: 'ready' | 'loading'; view: FriendAnswer | null };

type FriendsCase = {
  phase: 'ready' | 'loading' | 'error';
  list: FriendsAnswer | null;
  sheet: { frozen: FrozenFriend; reply: boolean } | null;
  /** The sheet that opens after a press on a friend. */
  tapSheet: { frozen: FrozenFriend; reply: false };
};

const names = [friendNames[0], friendNames[1], longName, friendNames[2], DEV_GIFT_FROM];
const friendList = (): FriendsAnswer => ({
  friends: names.map((name, index) => ({
    id: `dev-friend-${index}`,
    name,
    hasNeeds: index % 2 === 0,
  })),
});

/** Cards that the friend lacks, followed by cards whose cell would turn gold. */
function needsOf(count: number): FriendNeed[] {
  const stacks = caseStacks();
  return Array.from({ length: count }, (_, index) => {
    const stack = inTurn(stacks, index);
    return {
      cardId: `${stack.cardId}-dev-${index}`,
      genus: genusOf(stack),
      level: index < Math.ceil(count / 2) ? 'missing' : 'gold',
    };
  });
}

const viewOf = (needs: number): FrozenFriend => ({
  phase: 'ready',
  view: {
    id: 'dev-friend-0',
    name: names[0] ?? null,
    needs: needsOf(needs),
    canGiftOther: true,
    limits: giftLimits,
  },
});

const shown = (changes: Partial<FriendsCase> = {}): FriendsCase => ({
  phase: 'ready',
  list: friendList(),
  sheet: null,
  tapSheet: { frozen: viewOf(8), reply: false },
  ...changes,
});
const sheet = (frozen: FrozenFriend, reply = false) => shown({ sheet: { frozen, reply } });

/** The player's friends, and the open sheet of one of them. */
export const [DEV_FRIENDS_CASES, isDevFriendsCase, devFriendsCase] = caseFamily({
  friendsList: () => shown(),
  friendsEmpty: () => shown({ list: { friends: [] } }),
  friendsLoading: () => shown({ phase: 'loading', list: null }),
  friendsError: () => shown({ phase: 'error', list: null }),
  friendSheet: () => sheet(viewOf(8)),
  friendSheetNone: () => sheet(viewOf(0)),
  friendSheetReply: () => sheet(viewOf(4), true),
  friendSheetLoading: () => sheet({ phase: 'loading', view: null }),
});
