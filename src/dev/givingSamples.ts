import type {
  Friend,
  FriendAnswer,
  FriendNeed,
  GiftGenus,
  GiftSample,
  GiftStackAnswer,
  MyGiftsAnswer,
  SentGift,
} from '@/contract/gifts';
import { testSilhouette } from '@/find/testAnswers';

export const genus = (name: string, firstMa = 183, lastMa = 174): GiftGenus => ({
  cardKey: name.toLowerCase(),
  name,
  figure: testSilhouette(name),
  age: { firstMa, lastMa },
});

const spare = (id: number, its: Partial<GiftSample> = {}): GiftSample => ({
  sampleId: `sample-${id}`,
  kind: 'FIND',
  finish: 'RARE',
  foundAt: '2026-10-03T08:00:00Z',
  month: '2026-10',
  place: { level: 'city', name: 'Lyme Regis', country: 'GB' },
  scannedBySelf: true,
  scanner: null,
  ...its,
});

const few = [
  spare(1, { scannedBySelf: false, scanner: 'Amber Heron' }),
  spare(2, { kind: 'RECONSTRUCTION', finish: 'COMMON', place: null }),
  spare(3, { finish: 'SINGULAR' }),
];

export const friends: Friend[] = [
  { id: 'heron', name: 'Amber Heron' },
  { id: 'fern', name: 'Странствующий папоротник' },
  { id: 'nameless', name: null },
];

export const giftStack: GiftStackAnswer = {
  cardId: 'dactylioceras',
  genus: genus('Dactylioceras'),
  samples: few,
  defaultSampleId: 'sample-2',
  legacyCount: 1,
  waiting: 0,
  study: { step: 1, samples: 3, need: 4, afterGift: 2 },
  limits: { pending: 1, maxPending: 5, sentToday: 1, maxSentPerDay: 10, canGift: true },
  friends: friends.map(({ id, name }, place) => ({ id, name, needed: place === 0 })),
  moreFriends: false,
  shelve: { allowed: true, reason: null },
};
export const manySpares = Array.from({ length: 9 }, (_, id) => spare(id));

const sent = (id: string, its: Partial<SentGift>): SentGift => ({
  id,
  code: null,
  link: null,
  status: 'bound',
  way: 'inGame',
  to: { friendId: 'heron', name: 'Amber Heron' },
  createdAt: '2026-11-12T08:00:00Z',
  sampleId: id,
  kind: 'FIND',
  finish: 'RARE',
  genus: giftStack.genus,
  ...its,
});

export const myGifts: MyGiftsAnswer = {
  pending: [
    sent('byLink', {
      way: 'link',
      to: null,
      code: 'ABCD2345',
      link: 'https://example.com/g/ABCD2345',
    }),
    sent('toFriend', { kind: 'RECONSTRUCTION' }),
    sent('toNobody', { to: null }),
    sent('fourth', {}),
  ],
  incoming: [],
  opened: [],
};

const need = (name: string, level: FriendNeed['level'] = 'missing'): FriendNeed => ({
  cardId: name,
  genus: genus(name),
  level,
});

export const friend: FriendAnswer = {
  id: 'heron',
  name: 'Amber Heron',
  needs: [
    need('Dactylioceras', 'gold'),
    need('Ichthyosaurus'),
    need('Мастодонзавр'),
    need('Pachycephalosaurus'),
    need('Волосатый мамонт', 'gold'),
    need('Calymene'),
    need('Parapuzosia'),
  ],
  canGiftOther: true,
};
