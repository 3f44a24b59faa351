import '@/platform/testing/androidPhone';

import { render, screen, waitFor } from '@testing-library/react-native';
import { api } from '@/api/api';
import { Phone } from '@/api/testing/Phone';
import { me } from '@/api/testing/records';
import { useSpeech } from '@/foundation/announce';
import { accessibility } from '@/platform/accessibility/accessibility';
import { useSession } from '@/session/sessionStore';
import { ProfileScreen } from './ProfileScreen';

jest.mock('expo-router', () => ({
  useFocusEffect: () => {},
  useIsFocused: () => true,
  usePathname: () => '/profile',
  useRouter: () => ({}),
}));

test('players with a screen reader hear that the game has changed their name', async () => {
  const heard: string[] = [];
  Object.assign(accessibility, { mayBeHeard: true });
  useSpeech.subscribe(({ text }) => void heard.push(text));
  const { user, ...rest } = me();
  const fern = { adj: 'quiet', noun: 'fern', en: 'Quiet Fern', ru: 'Тихий папоротник' };
  const gameName = { ...fern, chosen: false, renamedNotice: true };
  jest.spyOn(api, 'getMe').mockResolvedValue({ ...rest, user: { ...user, gameName } });
  useSession.getState().setSession('token', 'account');
  await render(<ProfileScreen />, { wrapper: Phone });
  await waitFor(() => expect(heard).toContainEqual(expect.stringContaining('Name updated')));
  const read = { name: 'Quiet Fern', value: { text: /^Name updated/ } };
  expect(screen.getByRole('button', read)).toBeTruthy();
});
