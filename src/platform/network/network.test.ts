import { waitFor } from '@testing-library/react-native';
import { addNetworkStateListener } from 'expo-network';
import { AppState } from 'react-native';
import { network } from './network';

jest.mock('expo-network', () => ({
  addNetworkStateListener: jest.fn(),
  getNetworkStateAsync: jest.fn(async () => ({ isConnected: true })),
}));

test('is online again after a return to the app, even if Android reports only the loss', async () => {
  const [report] = jest.mocked(addNetworkStateListener).mock.lastCall ?? [];
  const [, follow] = jest.mocked(AppState.addEventListener).mock.lastCall ?? [];
  report?.({ isConnected: false });
  expect(network.isOnline()).toBe(false);
  follow?.('active');
  await waitFor(() => expect(network.isOnline()).toBe(true));
});
