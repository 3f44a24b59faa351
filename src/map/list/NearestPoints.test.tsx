import { render, screen } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { useScreenReader } from '@/foundation/screenReader';
import type { FixSource } from '@/points/fix';
import { testPlace, testPoint } from '@/points/testPoint';
import { notePosition } from '@/position/playerPositionStore';
import { useMapPoints } from '../explore/mapPointsStore';
import { NearestPoints } from './NearestPoints';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/secureStore/secureStore');

test.each<[FixSource, number, string]>([
  ['gps', 5, 'Old quarry, Jurassic, 320 m, north'],
  ['gps', 2000, 'Old quarry, Jurassic'],
  ['ip', 10_000, 'Old quarry, Jurassic'],
])('a position from %s with an accuracy of %i m gives "%s"', async (source, accuracyM, label) => {
  useScreenReader.setState(true, true);
  const fixMeta = { source, accuracyM, mocked: false, headingDeg: null };
  notePosition({ coords: testPlace, fixMeta });
  const location = { name: 'Old quarry', description: '', imageUrl: null };
  useMapPoints.setState({ points: [testPoint('a', { north: 320, location })] });
  await render(<NearestPoints />, { wrapper: Phone });
  expect(screen.getByRole('button')).toHaveAccessibleName(label);
});
