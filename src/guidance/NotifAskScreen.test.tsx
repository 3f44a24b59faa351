import { render } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { useSoftAskStore } from '@/asks/softAskStore';
import { NotifAskScreen } from './NotifAskScreen';

jest.mock('expo-router', () => ({
  useFocusEffect: () => {},
  useIsFocused: () => true,
  useRouter: () => ({}),
}));
jest.mock('@/platform/network/network');
jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/secureStore/secureStore');

test('a notification that closes the question leaves later ones possible', async () => {
  useSoftAskStore.setState({ current: { kind: 'notifications', trigger: null } });
  const { unmount } = await render(<NotifAskScreen />, { wrapper: Phone });
  expect(useSoftAskStore.getState().current).not.toBeNull();
  await unmount();
  expect(useSoftAskStore.getState().current).toBeNull();
});
