import { queryOptions, useMutation, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { isClientError } from '@/api/apiErrors';
import { invalidateQuery } from '@/api/invalidateQueries';
import { nullIfDisabled } from '@/api/nullIfDisabled';
import { queryClient } from '@/api/queryClient';
import { noGiftRetry as retry } from '@/api/retryRules';
import { socialApi } from '@/api/socialApi';
import type { FriendsAnswer } from '@/contract/gifts';
import { logWalk } from '@/foundation/walkLog';
import type { AppLang } from '@/i18n/language';
import { useLang } from '@/i18n/localeStore';
import { useSignedIn } from '@/session/sessionStore';
import { invalidateGiverSide } from '../changesActions';
import { classifyFriendError } from '../gifts/giftErrors';
import { FRIEND_KEY, FRIENDS_KEY } from '../queryKeys';

const freshMs = 60_000;

/** Null while friends are disabled for the player. */
export const friendsQuery = (lang: AppLang) =>
  queryOptions({
    queryKey: [...FRIENDS_KEY, lang],
    queryFn: () => nullIfDisabled(socialApi.getFriends),
    staleTime: freshMs,
    retry,
  });

export const useFriends = () => useQuery({ ...friendsQuery(useLang()), enabled: useSignedIn() });

export function useFriendSheet(friendId: string | null) {
  const signedIn = useSignedIn();
  const query = useQuery({
    queryKey: [...FRIEND_KEY, friendId, useLang()],
    queryFn: () => socialApi.getFriend(friendId ?? ''),
    enabled: signedIn && friendId !== null,
    staleTime: 0,
    retry,
  });
  const isGone = query.error !== null && classifyFriendError(query.error) === 'notFound';
  useEffect(() => {
    if (isGone) void invalidateQuery(queryClient, FRIENDS_KEY);
  }, [isGone]);
  return query;
}

const dropFriend = (friendId: string) =>
  queryClient.setQueriesData<FriendsAnswer | null>(
    { queryKey: FRIENDS_KEY },
    (answer) =>
      answer && { ...answer, friends: answer.friends.filter(({ id }) => id !== friendId) },
  );

/** Call after the sheet of a removed friend has closed. Until then it shows this data. */
export const forgetFriend = (friendId: string) =>
  queryClient.removeQueries({ queryKey: [...FRIEND_KEY, friendId] });

/** Removes a friend. Unopened gifts to this friend return to the player. */
export const useRemoveFriend = () =>
  useMutation({
    mutationFn: socialApi.removeFriend,
    onSuccess: ({ returned }, friendId) => {
      logWalk('gifts', `friend removed, returned ${returned}`);
      dropFriend(friendId);
      invalidateGiverSide();
    },
    onError: (error, friendId) => {
      const kind = classifyFriendError(error);
      logWalk('gifts', `friend remove failed: ${kind}`);
      if (kind === 'notFound') dropFriend(friendId);
      // If only the response was lost, the friend is removed, and unopened gifts have returned.
      if (kind === 'notFound' || !isClientError(error)) invalidateGiverSide();
    },
  });
