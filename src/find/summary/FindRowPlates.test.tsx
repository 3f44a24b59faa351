import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { RevealState } from '@/reveal/revealState';
import { FindRowPlates } from './FindRowPlates';

const felt: string[] = [];
const plates = [500, 1200, 2000].map((atMs) => ({
  key: `${atMs}`,
  atMs,
  node: <Text>{atMs}</Text>,
  onShow: () => felt.push(`${atMs}`),
}));
const Row = ({ state }: { state: RevealState }) => <FindRowPlates plates={plates} state={state} />;
const inView = () => screen.queryAllByText(/./).map((plate) => plate.props.children);

beforeEach(() => {
  jest.useFakeTimers();
  felt.length = 0;
});
afterEach(() => jest.useRealTimers());

it('shows one plate after another, and only the last one after a skip', async () => {
  await render(<Row state="playing" />);
  await act(() => jest.advanceTimersByTime(499));
  expect(inView()).toEqual([]);
  // A re-render does not restart the timers.
  await screen.rerender(<Row state="playing" />);
  await act(() => jest.advanceTimersByTime(301));
  expect(inView()).toEqual([500]);
  await screen.rerender(<Row state="finished" />);
  expect(inView()).toEqual([2000]);
  await act(() => jest.advanceTimersByTime(3000));
  expect(felt).toEqual(['500', '2000']);
});

it('shows the final state without sound or vibration if nothing is animated', async () => {
  await render(<Row state="still" />);
  expect(inView()).toEqual([2000]);
  expect(felt).toEqual([]);
});
