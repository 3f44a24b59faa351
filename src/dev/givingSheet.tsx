import { type ReactNode, useEffect, useState } from 'react';
import { NetworkError } from '@/api/apiErrors';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import type { Friend, GiftStackAnswer } from '@/contract/gifts';
import { Screen } from '@/foundation/ui/Screen';
import { useLocaleStore } from '@/i18n/localeStore';
import { FriendSheet } from '@/social/friends/FriendSheet';
import { FriendsScreen } from '@/social/friends/FriendsScreen';
import { FRIEND_KEY, FRIENDS_KEY, MY_GIFTS_KEY, STACK_KEY } from '@/social/gifts/giftKeys';
import { GiftPendingSheet } from '@/social/giving/GiftPendingSheet';
import { GiftSheet } from '@/social/giving/GiftSheet';
import { friend, friends, giftStack, manySpares, myGifts } from './givingSamples';
import { useSample } from './samples';

const noop = () => {};

type KnownProps = { queryKey: readonly unknown[]; answer: unknown; children: ReactNode };

/** As the server would have answered; a guest's phone does not ask it. */
function Known({ queryKey, answer, children }: KnownProps) {
  const lang = useLocaleStore((state) => state.lang);
  const [known, setKnown] = useState('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: each sample has one answer
  useEffect(() => {
    const key = [...queryKey, lang];
    if (answer instanceof Error) {
      const query = queryClient.getQueryCache().build(queryClient, { queryKey: key });
      query.setState({ status: 'error', error: answer });
    } else queryClient.setQueryData(key, answer);
    setKnown(lang);
  }, [lang]);
  return known === lang && children;
}

const offline = () => new NetworkError('no answer', '');

type GivingProps = {
  stack?: Partial<GiftStackAnswer> | Error;
  to?: { id: string; name: string | null };
  trade?: boolean;
};
const Giving = ({ stack = {}, to, trade }: GivingProps) => (
  <Known
    queryKey={[...STACK_KEY, giftStack.cardId]}
    answer={stack instanceof Error ? stack : { ...giftStack, ...stack }}
  >
    <GiftSheet
      cardId={giftStack.cardId}
      name={giftStack.genus.name}
      friend={to}
      trade={trade}
      onClose={noop}
    />
  </Known>
);

const Pending = ({ waiting, answer = myGifts }: { waiting: number; answer?: unknown }) => (
  <Known queryKey={MY_GIFTS_KEY} answer={answer}>
    <GiftPendingSheet
      target={{ cardId: 'card', cardKey: giftStack.genus.cardKey, name: 'Dactylioceras', waiting }}
      onClose={noop}
    />
  </Known>
);

type AFriendProps = { answer?: unknown; reply?: boolean };
const AFriend = ({ answer = friend, reply = false }: AFriendProps) => (
  <Known queryKey={[...FRIEND_KEY, friend.id]} answer={answer}>
    <FriendSheet
      friendId={friend.id}
      reply={reply}
      name="Amber Heron"
      onClose={noop}
      onPickNeed={noop}
      onGiveOther={noop}
    />
  </Known>
);

const Friends = ({ answer }: { answer: unknown }) => (
  <Known queryKey={FRIENDS_KEY} answer={answer}>
    <FriendsScreen />
  </Known>
);
const list = (all: Friend[]) => ({ friends: all });
const crowd = Array.from({ length: 200 }, (_, place) => ({
  id: `friend-${place}`,
  name: `${friends[place % 2]?.name} ${place}`,
}));

const limits = { ...giftStack.limits, canGift: false, pending: 5 };

const samples: Record<string, () => ReactNode> = {
  give: () => <Giving />,
  giveToFriend: () => <Giving to={{ id: 'heron', name: null }} />,
  toShelf: () => <Giving trade stack={{ samples: manySpares, defaultSampleId: 'sample-8' }} />,
  atLimit: () => (
    <Giving stack={{ limits, friends: [], shelve: { allowed: false, reason: 'full' } }} />
  ),
  unknownSpares: () => <Giving stack={offline()} />,
  friends: () => <Friends answer={list(friends)} />,
  manyFriends: () => <Friends answer={list(crowd)} />,
  noFriends: () => <Friends answer={list([])} />,
  unknownFriends: () => <Friends answer={offline()} />,
  friend: () => <AFriend />,
  reply: () => <AFriend reply />,
  nothingToGive: () => <AFriend answer={{ ...friend, needs: [] }} />,
  unknownFriend: () => <AFriend answer={offline()} />,
  waiting: () => <Pending waiting={4} />,
  oneWaits: () => (
    <Pending waiting={1} answer={{ ...myGifts, pending: myGifts.pending.slice(0, 1) }} />
  ),
  unknownWaiting: () => <Pending waiting={2} answer={offline()} />,
};
const names = Object.keys(samples);

/** Giving samples, and friends: `?sample=give`. */
export function GivingSheet() {
  const [shown] = useSample(names);
  return (
    <QueryProvider key={shown}>
      <Screen>{samples[shown]?.()}</Screen>
    </QueryProvider>
  );
}
