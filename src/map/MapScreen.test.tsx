import { act, render, waitFor } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { testPoint } from '@/points/testPoint';
import { notePosition } from '@/position/playerPositionStore';
import { useMapPoints } from './explore/mapPointsStore';
import { useScanRun } from './explore/scanRunStore';
import { setSelectedId } from './explore/selectionStore';
import { MapMainButton } from './hud/MapMainButton';
import { MapScreen } from './MapScreen';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useFocusEffect: () => {},
  useLocalSearchParams: () => ({}),
  useRouter: () => ({}),
  usePathname: () => '/',
}));
jest.mock('./view/MapArea', () => ({ MapArea: () => null, useMapBody: () => 'loading' }));
jest.mock('@/signIn/SaveAlbumAskHost', () => ({ SaveAlbumAskHost: () => null }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/sound/sound', () => ({ sound: { load: jest.fn(), play: jest.fn() } }));
jest.mock('./sheet/SelectedPointSheet', () => ({ SelectedPointSheet: () => null }));
jest.mock('./LowTideOfferHost', () => ({ LowTideOfferHost: () => null }));
jest.mock('./ScanScene', () => ({ ScanScene: () => null }));
jest.mock('./goal/WhereToLook', () => ({ WhereToLook: () => null }));
jest.mock('./MapEffects', () => ({ MapEffects: () => null }));
// Both are rendered once with the screen, so their calls count its renders.
jest.mock('@/badges/BadgeUpHost', () => ({ BadgeUpHost: jest.fn(() => null) }));
jest.mock('./hud/MapMainButton', () => ({ MapMainButton: jest.fn(() => null) }));

it('renders once, whatever changes on the map', async () => {
  await render(<MapScreen />, { wrapper: Phone });
  const point = testPoint('a');
  const fixMeta = { source: 'gps', accuracyM: 5, mocked: false, headingDeg: null } as const;
  const steps = [
    () => notePosition({ permission: 'granted', fixMeta, coords: point, current: true }),
    () => notePosition({ coords: { lat: point.lat + 0.001, lng: point.lng } }),
    () => setSelectedId(point.id),
    () => useScanRun.setState({ phase: 'sweep', sweep: { point, startedAt: 0, latchedAt: null } }),
    () => useScanRun.setState({ phase: 'idle', sweep: null }),
  ];
  // The overlays render a second after the first points have loaded, or later on a busy machine.
  await act(async () => useMapPoints.setState({ points: [point], mapLoaded: true }));
  await waitFor(() => expect(BadgeUpHost).toHaveBeenCalledTimes(1), { timeout: 20_000 });
  for (const step of steps) await act(async () => step());
  expect(BadgeUpHost).toHaveBeenCalledTimes(1);
  expect(MapMainButton).toHaveBeenCalledTimes(1);
});
