import { act, renderHook } from '@testing-library/react-native';
import { notePosition } from './playerPositionStore';
import { usePositionInView } from './usePositionInView';

let mockFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockFocused }));

test('does not re-render a hidden tab at each step, and shows the latest position when it returns', async () => {
  const renders: (number | undefined)[] = [];
  const walkTo = (lat: number) => act(async () => notePosition({ coords: { lat, lng: 0 } }));
  const { rerender } = await renderHook(() => {
    renders.push(usePositionInView(({ coords }) => coords?.lat));
  });
  await walkTo(1);
  mockFocused = false;
  await rerender({});
  await walkTo(2);
  await walkTo(3);
  mockFocused = true;
  await rerender({});
  await walkTo(4);
  expect(renders).toEqual([undefined, 1, 1, 3, 4]);
});
