import { useQuery } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { QueryProvider } from './QueryProvider';
import { queryClient } from './queryClient';

// Created by the mock itself, since imports run before the constants of this file are set.
jest.mock('@/platform/network/network', () => {
  const phone = {
    online: false,
    tell: (_online: boolean) => {},
    network: {
      isOnline: () => phone.online,
      subscribe: (listener: (online: boolean) => void) => {
        phone.tell = listener;
        return () => {};
      },
    },
  };
  return phone;
});
const phone = jest.requireMock('@/platform/network/network');

function Level() {
  const read = async () => {
    if (!phone.online) throw new Error('offline');
    return 'Level 7';
  };
  const { data, error } = useQuery({ queryKey: ['level'], queryFn: read, retry: false });
  return <Text>{data ?? error?.message}</Text>;
}

afterEach(() => queryClient.clear());

it('refetches what failed as soon as the network returns after an offline start', async () => {
  await render(
    <QueryProvider>
      <Level />
    </QueryProvider>,
  );
  await screen.findByText('offline');
  phone.online = true;
  await act(async () => phone.tell(true));
  await screen.findByText('Level 7');
});
