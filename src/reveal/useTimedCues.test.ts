import { act, renderHook } from '@testing-library/react-native';
import { useTimedCues } from './useTimedCues';

const cues = [
  { at: 100, kind: 'stamp' },
  { at: 200, kind: 'tick' },
  { at: 300, kind: 'shine' },
];

it('plays each cue once, even if the player skips to the end', async () => {
  jest.useFakeTimers();
  const played: string[] = [];
  const play = (kind: string) => void played.push(kind);
  const { result } = await renderHook(() => useTimedCues(cues, true, play));
  await act(() => jest.advanceTimersByTime(150));
  expect(played).toEqual(['stamp']);
  result.current((kind) => kind === 'tick');
  expect(played).toEqual(['stamp', 'shine']);
  await act(() => jest.advanceTimersByTime(1000));
  expect(played).toEqual(['stamp', 'shine']);
});
