import { render, screen } from '@testing-library/react-native';
import { noteServerTime } from '@/api/serverClock';
import { LowTideBlock } from './LowTideBlock';

test('names the time of the lowest water even if the phone has yesterday’s date', async () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 10) });
  noteServerTime(new Date(2026, 4, 2, 10).toUTCString());
  const lowWaterAt = new Date(2026, 4, 2, 11).toISOString();
  const lowTide = { openNow: true, dropM: 1.8, lowWaterAt, turnAt: null, readingPending: true };
  await render(<LowTideBlock lowTide={lowTide} depleted={false} fontScale={1} />);
  expect(screen.getByText(/11:00/)).toBeTruthy();
  jest.useRealTimers();
});
