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

it('shows one plate after the other, and at a skip the last one alone', async () => {
  await render(<Row state="playing" />);
  await act(() => jest.advanceTimersByTime(499));
  expect(inView()).toEqual([]);
  // A new drawing of the row does not put its plates off.
  await screen.rerender(<Row state="playing" />);
  await act(() => jest.advanceTimersByTime(301));
  expect(inView()).toEqual([500]);
  await screen.rerender(<Row state="finished" />);
  expect(inView()).toEqual([2000]);
  await act(() => jest.advanceTimersByTime(3000));
  expect(felt).toEqual(['500', '2000']);
});

it('stands at its end without a sound or a touch when nothing is played', async () => {
  await render(<Row state="still" />);
  expect(inView()).toEqual([2000]);
  expect(felt).toEqual([]);
});
