import '@/platform/testing/androidPhone';

import { act, renderHook } from '@testing-library/react-native';
import { useLoginWall } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';
import { useFriendSheetStore } from './friends/friendSheetStore';
import { giveBack, useGiveBackLoginRetry } from './signInActions';

test('offers a guest to give something back after sign-in, even if the gift has been closed', async () => {
  await renderHook(useGiveBackLoginRetry);
  useSession.getState().setSession('guest', 'guest');
  giveBack({ friendId: 'ann', name: 'Ann' });
  expect(useFriendSheetStore.getState().sheet).toBeNull();
  await act(() => useSession.getState().setSession('account', 'account'));
  await act(() => useLoginWall.getState().signedIn(false));
  const sheet = { friendId: 'ann', name: 'Ann', reply: true };
  expect(useFriendSheetStore.getState().sheet).toEqual(sheet);
});
