import '@/platform/testing/androidPhone';

import {
  fireEvent,
  renderRouter,
  screen,
  waitForElementToBeRemoved,
} from 'expo-router/testing-library';
import { ApiError } from '@/api/apiErrors';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { useSession } from '@/session/sessionStore';
import { TradesScreen } from './TradesScreen';

afterEach(() => queryClient.clear());

test('keeps "Retry" in place while the trades load again: a second press must not leave', async () => {
  useSession.getState().setSession('token', 'account');
  const busy = new ApiError('busy', 429, null, null);
  const load = jest.spyOn(socialApi, 'getTrades').mockRejectedValue(busy);
  await renderRouter({
    index: () => (
      <QueryProvider>
        <TradesScreen />
      </QueryProvider>
    ),
  });
  const failure = /^Didn.t work/;
  await screen.findByText(failure);
  load.mockReturnValue(new Promise(() => {}));
  await fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await waitForElementToBeRemoved(() => screen.queryByText(failure));
  screen.getByRole('button', { name: 'Retry' });
});
