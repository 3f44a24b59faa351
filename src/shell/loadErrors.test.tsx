import '@/platform/testing/androidPhone';

import { render, waitFor } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { BadgesScreen } from '@/badges/BadgesScreen';
import { AssembliesScreen } from '@/collection/assemblies/AssembliesScreen';
import { useSpeech } from '@/foundation/announce';
import { LooksScreen } from '@/looks/LooksScreen';
import { accessibility } from '@/platform/accessibility/accessibility';
import { PouchScreen } from '@/pouch/PouchScreen';
import { StonesScreen } from '@/pouch/shelf/StonesScreen';
import { useSession } from '@/session/sessionStore';

jest.mock('expo-router', () => ({
  useFocusEffect: () => {},
  useIsFocused: () => true,
  useLocalSearchParams: () => ({}),
  useNavigation: () => ({}),
  useRouter: () => ({}),
}));

test.each([
  ['pouch', PouchScreen],
  ['stones', StonesScreen],
  ['badges', BadgesScreen],
  ['assemblies', AssembliesScreen],
  ['looks', LooksScreen],
])('announces to screen readers that the %s could not be loaded', async (_, Screen) => {
  const heard: string[] = [];
  Object.assign(accessibility, { mayBeHeard: true });
  useSpeech.subscribe(({ text }) => void heard.push(text));
  const refusal = { status: 400, headers: new Headers(), text: async () => '{}' };
  globalThis.fetch = async () => refusal as Response;
  useSession.getState().setSession('token', 'account');
  await render(<Screen />, { wrapper: Phone });
  await waitFor(() => expect(heard).toContainEqual(expect.stringMatching(/Couldn't|didn't load/)));
});
