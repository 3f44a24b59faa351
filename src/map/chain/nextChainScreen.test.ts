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
    'nothing while a summary that was opened is not seen',
    { opened: { ...opened(), summaryId: 'walk' } },
    null,
  ],
  ['the finished first goals next', { facts: { summaryId: null } }, 'starterKit'],
  [
    'them after the walk',
    {
      facts: {
        summaryId: null,
        kit: kit(6, { status: 'closed', screen: 'afterWalk' }),
        walking: true,
      },
    },
    'newbieWeek',
  ],
  ['them once', { facts: { summaryId: null, kitSeen: true } }, 'newbieWeek'],
  [
    'the sign-in while there are goals left',
    { facts: { summaryId: null, kit: kit(3) } },
    'signInOffer',
  ],
  [
    'the whole week after that',
    { facts: { summaryId: null, kit: kit(3) }, opened: opened('signInOffer') },
    'newbieWeek',
  ],
  [
    'no week right after an album',
    { facts: { summaryId: null, kitSeen: true }, fromAlbum: true },
    'notifyAsk',
  ],
  [
    'the question about notifications last',
    { facts: { summaryId: null, kitSeen: true, weekDue: false } },
    'notifyAsk',
  ],
  [
    'that question once',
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
    'nothing of walks while it is not known whether there is one',
    { facts: { summaryId: null, kit: kit(3), walkStateKnown: false } },
    null,
  ],
])(
  'opens %s on return to the map',
  (_, { facts, opened: before = opened(), fromAlbum = false }, expected) => {
    expect(nextChainScreen({ ...everything, ...facts }, before, fromAlbum)).toBe(expected);
  },
);
