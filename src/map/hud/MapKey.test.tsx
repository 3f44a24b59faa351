import { render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { notePosition } from '@/position/playerPlaceStore';
import { MapKey } from './MapKey';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/sound/sound', () => ({ sound: { load: jest.fn(), play: jest.fn() } }));

it('offers to turn location on where not even a rough place is known', async () => {
  notePosition({ permission: 'denied', unresolved: true });
  const frame = { x: 0, y: 0, width: 360, height: 640 };
  const insets = { top: 0, left: 0, right: 0, bottom: 0 };
  await render(
    <SafeAreaProvider initialMetrics={{ frame, insets }}>
      <MapKey />
    </SafeAreaProvider>,
  );
  expect(screen.getByRole('button', { name: /turn on location/i })).toBeTruthy();
});
