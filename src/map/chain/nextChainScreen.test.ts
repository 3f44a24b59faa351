import { kit } from '@/api/testing/records';
import {
  type ChainFacts,
  type ChainOpened,
  type ChainScreen,
  nextChainScreen,
} from './nextChainScreen';

const closedKit = kit(6, { status: 'closed', screen: 'show' });
const notifications = { kind: 'notifications', trigger: null } as const;

const everything: ChainFacts = {
  box: null,
  hasInviteGift: false,
  walkStateKnown: true,
  walking: false,
  summaryId: 'walk',
  kit: closedKit,
  kitSeen: false,
  offersSignIn: true,
  weekDue: true,
  ask: notifications,
};
const opened = (...screens: ChainScreen[]): ChainOpened => ({
  screens: new Set(screens),
  summaryId: null,
  ask: null,
});

type Case = {
  facts?: Partial<ChainFacts>;
  opened?: ChainOpened;
  fromAlbum?: boolean;
};

test.each<[string, Case, ChainScreen | null]>([
  ['a box first', { facts: { box: { kind: 'trade', id: 'trade', at: null } } }, 'box'],
  ['the gift of an invite next', { facts: { hasInviteGift: true } }, 'inviteGift'],
  ['the summary of a walk next', {}, 'walkSummary'],
  [
    'nothing while the opened summary has not been seen',
    { opened: { ...opened(), summaryId: 'walk' } },
    null,
  ],
  ['the completed starter kit next', { facts: { summaryId: null } }, 'starterKit'],
  [
    'the newbie week while the starter kit waits for the end of a walk',
    {
      facts: {
        summaryId: null,
        kit: kit(6, { status: 'closed', screen: 'afterWalk' }),
        walking: true,
      },
    },
    'newbieWeek',
  ],
  ['the starter kit only once', { facts: { summaryId: null, kitSeen: true } }, 'newbieWeek'],
  [
    'the offer to sign in while goals are open',
    { facts: { summaryId: null, kit: kit(3) } },
    'signInOffer',
  ],
  [
    'the newbie week after the offer to sign in',
    { facts: { summaryId: null, kit: kit(3) }, opened: opened('signInOffer') },
    'newbieWeek',
  ],
  [
    'no newbie week right after an album',
    { facts: { summaryId: null, kitSeen: true }, fromAlbum: true },
    'notifyAsk',
  ],
  [
    'the question about notifications last',
    { facts: { summaryId: null, kitSeen: true, weekDue: false } },
    'notifyAsk',
  ],
  [
    'the question about notifications only once',
    {
      facts: { summaryId: null, kitSeen: true, weekDue: false },
      opened: { ...opened(), ask: notifications },
    },
    null,
  ],
  [
    'no question on a walk',
    { facts: { summaryId: null, kitSeen: true, weekDue: false, walking: true } },
    null,
  ],
  [
    'no screen that depends on walks while the walk state is unknown',
    { facts: { summaryId: null, kit: kit(3), walkStateKnown: false } },
    null,
  ],
])(
  'opens %s on return to the map',
  (_, { facts, opened: before = opened(), fromAlbum = false }, expected) => {
    expect(nextChainScreen({ ...everything, ...facts }, before, fromAlbum)).toBe(expected);
  },
);
