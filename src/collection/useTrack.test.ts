import { act, renderHook } from '@testing-library/react-native';
import { useTrack } from './useTrack';

let mockParams = {};
jest.mock('expo-router', () => ({ useLocalSearchParams: () => mockParams }));

it('keeps the player’s choice until a link names another track, or a new visit to the badges', async () => {
  const { result, rerender } = await renderHook(() => useTrack());
  const follow = async (params: object) => {
    mockParams = params;
    await rerender({});
    return result.current[0];
  };
  const choose = (track: Parameters<(typeof result.current)[1]>[0]) =>
    act(() => result.current[1](track));

  expect(result.current[0]).toBe('SPECIES');
  expect(await follow({ track: 'PLACE' })).toBe('PLACE');
  await choose('STRATUM');
  expect(await follow({ track: 'PLACE' })).toBe('STRATUM');
  expect(await follow({ track: 'BADGES', visit: '1' })).toBe('BADGES');
  await choose('SPECIES');
  expect(await follow({ track: 'BADGES', visit: '1' })).toBe('SPECIES');
  expect(await follow({ track: 'BADGES', visit: '2' })).toBe('BADGES');
});
