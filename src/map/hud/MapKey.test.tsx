import { render, screen } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { notePosition } from '@/position/playerPlaceStore';
import { MapKey } from './MapKey';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/sound/sound', () => ({ sound: { load: jest.fn(), play: jest.fn() } }));

it('offers to turn location on where not even a rough place is known', async () => {
  notePosition({ permission: 'denied', unresolved: true });
  await render(<MapKey />, { wrapper: Phone });
  expect(screen.getByRole('button', { name: /turn on location/i })).toBeTruthy();
});
