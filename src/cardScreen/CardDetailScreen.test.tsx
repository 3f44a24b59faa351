import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { api } from '@/api/api';
import { queryClient } from '@/api/queryClient';
import { Phone } from '@/api/testing/Phone';
import { testCard } from '@/find/testAnswers';
import { keepStudy } from '@/study/unseenStore';
import { CardDetailScreen } from './CardDetailScreen';

jest.mock('expo-router', () => ({
  router: {},
  useRouter: () => ({}),
  useNavigation: () => ({ setOptions: () => {} }),
  useFocusEffect: () => {},
  useIsFocused: () => true,
}));

afterEach(() => queryClient.clear());

it('shows the same study progress everywhere until the player has seen the new star', async () => {
  // The player has left the study screen before the crust was gone.
  keepStudy({ cardId: 'card', targetStep: 2, samples: 3, need: 3, answer: null });
  const study = { step: 2, samples: 0, need: 4, ready: false };
  jest.spyOn(api, 'getCard').mockResolvedValue(testCard({ study }));
  await render(<CardDetailScreen cardId="card" />, { wrapper: Phone });
  expect(await screen.findByRole('button', { name: 'Study' })).toBeTruthy();
  expect(screen.getByLabelText(/^Study stars/).props['aria-label']).toBe(
    'Study stars: 1 of 3, 3 of 3 samples',
  );
});

it('shows the details of a rare creature as soon as they are ready', async () => {
  jest.useFakeTimers();
  const detailReadyAt = new Date(Date.now() + 60_000).toISOString();
  jest
    .spyOn(api, 'getCard')
    .mockResolvedValueOnce(testCard({ detail: 'IN_PROGRESS', detailReadyAt }))
    .mockResolvedValue(testCard({}));
  await render(<CardDetailScreen cardId="card" />, { wrapper: Phone });
  expect(await screen.findByText(/^Ready by/)).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(62_000));
  expect(screen.queryByText(/^Ready by/)).toBeNull();
});

it("moves the screen reader's focus to the poster once", async () => {
  jest.useFakeTimers();
  const focused: unknown[] = [];
  jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockImplementation((view) => {
    focused.push(Object(view).props.role);
  });
  jest.spyOn(api, 'getCard').mockResolvedValue(testCard({}));
  await render(<CardDetailScreen cardId="card" />, { wrapper: Phone });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(focused).toEqual(['img']);
});
