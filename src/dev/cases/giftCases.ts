import { complete } from '@/contract/complete';
import {
  type GiftGenus,
  type GiftLimits,
  type GiftSample,
  type GiftStackAnswer,
  giftStackAnswer,
  type SentGift,
} from '@/contract/gifts';
import type { PouchStack } from '@/contract/pouch';
import type { Sending } from '@/social/giving/useGiving';
import { caseFamily } from './memberOf';
import { type CasePouch, pouchOfSamples } from './pouchCases';
import {
  cityNames,
  DEV_GIFT_FROM,
  friendNames,
  inTurn,
  longGenus,
  longName,
  tiers,
} from './sampleNames';

/** State of the sheet for giving a sample away. */
export type FrozenGift = {
  phase: 'ready' | 'loading' | 'error';
  stack: GiftStackAnswer | null;
  sending: Sending | null;
  failure: 'offline' | 'notFriend' | null;
  /** The friend for whom the sheet was opened. */
  friend: string | null;
  ownName: string;
};

type FrozenPending = { rows: SentGift[]; takingId: string | null };

type GiftCase = {
  pouch: CasePouch;
  guest: boolean;
  sheet: { cardId: string; name: string; frozen: FrozenGift } | null;
  pending: {
    target: { cardId: string; cardKey: string; name: string; waiting: number };
    frozen: FrozenPending;
  } | null;
};

export const genusOf = ({ cardKey, name, figure, age }: PouchStack): GiftGenus => ({
  cardKey,
  name,
  figure,
  age,
});

const giftSampleOf = (index: number): GiftSample => ({
  sampleId: `dev-gift-sample-${index}`,
  kind: index % 3 === 2 ? 'RECONSTRUCTION' : 'FIND',
  finish: inTurn(tiers, index),
  foundAt: '2026-10-24T10:00:00.000Z',
  month: index % 2 === 1 ? '2026-09' : '2026-10',
  place: index % 4 === 3 ? null : { level: 'city', name: inTurn(cityNames, index), country: null },
  scannedBySelf: index % 2 === 0,
  scanner: index % 2 === 0 ? null : inTurn(friendNames, index),
});

const friends = () =>
  friendNames.map((name, index) => ({
    id: `dev-friend-${index + 1}`,
    name,
    needed: index === 0,
  }));

export const giftLimits: GiftLimits = {
  pending: 0,
  maxPending: 5,
  sentToday: 0,
  maxSentPerDay: 10,
  canGift: true,
};

/** A stack of samples, and what giving one away would cost. */
export function giftStackOf(
  stack: PouchStack,
  count: number,
  changes: Partial<GiftStackAnswer> = {},
): GiftStackAnswer {
  const samples = Array.from({ length: count }, (_, index) => giftSampleOf(index));
  const progress = stack.need === null ? { step: 3 } : { step: 1, need: 2 };
  return complete(giftStackAnswer, {
    cardId: stack.cardId,
    genus: genusOf(stack),
    samples,
    defaultSampleId: samples[0]?.sampleId,
    study: { ...progress, samples: count, afterGift: count - 1 },
    limits: giftLimits,
    friends: friends(),
    shelve: { allowed: true },
    ...changes,
  });
}

export const frozenGift = (changes: Partial<FrozenGift>): FrozenGift => ({
  phase: changes.stack ? 'ready' : 'loading',
  stack: null,
  sending: null,
  failure: null,
  friend: null,
  ownName: DEV_GIFT_FROM,
  ...changes,
});

const giftHost = 'https://gifts.example/g';

export const sentGiftOf = (
  index: number,
  genus: GiftGenus,
  changes: Partial<SentGift> = {},
): SentGift => {
  const code = index === 0 ? 'DEVGFT42' : null;
  return {
    id: `dev-gift-${index}`,
    code,
    link: code && `${giftHost}/${code}`,
    status: code ? 'waiting' : 'bound',
    way: code ? 'link' : 'inGame',
    to: code ? null : { friendId: 'dev-friend-1', name: friendNames[0] },
    createdAt: '2026-10-24T10:00:00.000Z',
    sampleId: giftSampleOf(index).sampleId,
    kind: 'FIND',
    finish: 'COMMON',
    genus,
    ...changes,
  };
};

const sentRows = (stack: PouchStack): SentGift[] => [
  sentGiftOf(0, genusOf(stack)),
  sentGiftOf(1, genusOf(stack)),
  sentGiftOf(2, genusOf(stack), { to: { friendId: null, name: null } }),
];

type Marks = Partial<PouchStack>;

/** Marks only stacks that can still be studied. `firstName` replaces the name of the first one. */
const markedPouch = (marks: Marks = {}, firstName?: string) =>
  pouchOfSamples((stack, index) => ({
    ...stack,
    giftWaiting: 0,
    ...(stack.need !== null && marks),
    ...(index === 0 && firstName && { name: firstName }),
  }));

const gift = (marks: Marks, rest: Partial<GiftCase> = {}): GiftCase => ({
  pouch: markedPouch(marks),
  guest: false,
  sheet: null,
  pending: null,
  ...rest,
});

const firstOf = ({ pouch }: CasePouch): PouchStack => {
  const stack = pouch.samples?.[0];
  if (!stack) throw new Error('The pouch has no samples.');
  return stack;
};

function sheet(
  state: (stack: PouchStack) => Partial<FrozenGift>,
  pouch: CasePouch = markedPouch(),
): GiftCase {
  const stack = firstOf(pouch);
  const { cardId, name } = stack;
  return { ...gift({}), pouch, sheet: { cardId, name, frozen: frozenGift(state(stack)) } };
}

const stackSheet = (
  count: number,
  changes: Partial<GiftStackAnswer> = {},
  rest: Partial<FrozenGift> = {},
) => sheet((stack) => ({ stack: giftStackOf(stack, count, changes), ...rest }));

function longSheet(): GiftCase {
  const pouch = markedPouch({}, longGenus);
  return sheet((stack) => {
    const made = giftStackOf(stack, 3, { legacyCount: 2 });
    return {
      stack: {
        ...made,
        samples: made.samples.map((sample) => ({
          ...sample,
          place: sample.place && { ...sample.place, name: longName },
          scanner: sample.scanner && longName,
        })),
        friends: made.friends.map((friend) => ({ ...friend, name: longName })),
      },
      ownName: longName,
    };
  }, pouch);
}

function pending(isTaking: boolean): GiftCase {
  const pouch = pouchOfSamples((stack, index) => ({ ...stack, giftWaiting: index === 0 ? 3 : 0 }));
  const stack = firstOf(pouch);
  const rows = sentRows(stack);
  const { cardId, cardKey, name } = stack;
  return {
    ...gift({}),
    pouch,
    pending: {
      target: { cardId, cardKey, name, waiting: rows.length },
      frozen: { rows, takingId: isTaking ? (rows[0]?.id ?? null) : null },
    },
  };
}

const needed = { neededBy: ['dev-friend-1'] };
/** The pouch with its gifts, and the sheet in front of it. */
export const [DEV_GIFT_CASES, isDevGiftCase, devGiftCase] = caseFamily({
  shelfGive: () => gift({}),
  shelfNeeded: () => gift(needed),
  shelfWaiting: () => gift({ giftWaiting: 1 }),
  shelfBoth: () => gift({ giftWaiting: 1, ...needed }),
  shelfNone: () => gift({ finds: 0, reconstructions: 0 }),
  shelfGuest: () => gift({}, { guest: true }),
  sheetLoading: () => sheet(() => ({})),
  sheetOne: () => stackSheet(1),
  sheetMany: () => stackSheet(4, { legacyCount: 2 }),
  sheetDots: () => stackSheet(12),
  sheetFree: () => sheet((stack) => ({ stack: giftStackOf({ ...stack, step: 3, need: null }, 3) })),
  sheetNoFriends: () => stackSheet(2, { friends: [] }),
  sheetFriend: () => stackSheet(2, {}, { friend: friendNames[0] }),
  sheetLong: longSheet,
  sheetSending: () => stackSheet(2, {}, { sending: 'main' }),
  sheetLimit5: () => stackSheet(2, { limits: { ...giftLimits, pending: 5, canGift: false } }),
  sheetLimit10: () => stackSheet(2, { limits: { ...giftLimits, sentToday: 10, canGift: false } }),
  sheetOffline: () => stackSheet(2, {}, { failure: 'offline' }),
  sheetError: () => sheet(() => ({ phase: 'error' })),
  sheetSendingChip: () => stackSheet(2, {}, { sending: 'friend:dev-friend-2' }),
  sheetNotFriend: () =>
    stackSheet(
      2,
      { friends: friends().filter(({ id }) => id !== 'dev-friend-2') },
      { failure: 'notFriend' },
    ),
  pendingMixed: () => pending(false),
  pendingTaking: () => pending(true),
});
