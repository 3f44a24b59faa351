import { act, render } from '@testing-library/react-native';
import { create } from 'zustand';
import { Phone } from '@/api/testing/Phone';
import { testPoint, testReading } from '@/points/testPoint';
import { notePosition } from '@/position/playerPositionStore';
import { takeMapPoints, useMapPoints } from '../explore/mapPointsStore';
import { changeScanRun } from '../explore/scanRunStore';
import { MapArea } from './MapArea';
import type { MapBodyProps } from './mapBodyProps';

const mockInView = create(() => true);
jest.mock('expo-router', () => ({ useIsFocused: () => mockInView() }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/sound/sound', () => ({ sound: {} }));

function walkTo(metres: number) {
  const { lat, lng } = testPoint('there', { north: metres });
  const fixMeta = { source: 'gps', accuracyM: 5, mocked: false, headingDeg: null } as const;
  notePosition({ permission: 'granted', fixMeta, coords: { lat, lng }, current: true });
  return { lat, lng };
}

it.each([
  ['another tab', (hides: boolean) => mockInView.setState(!hides, true)],
  ["a scan's scene", (hides: boolean) => changeScanRun({ scene: hides ? ({} as never) : null })],
])('does not render the map behind %s while the player walks to a point', async (_what, hide) => {
  const Body = jest.fn((_props: MapBodyProps) => null);
  const point = testPoint('far', { north: 900, reading: testReading('NOT_STARTED') });
  takeMapPoints({ items: [point], terrainPulses: null, nearestUnread: null });
  walkTo(0);
  hide(true);
  await render(<MapArea body={Body} />, { wrapper: Phone });
  expect(Body).toHaveBeenLastCalledWith(expect.objectContaining({ targetId: 'far' }), undefined);

  Body.mockClear();
  await act(async () => walkTo(20));
  await act(async () => useMapPoints.setState({ loading: true }));
  const coords = await act(async () => walkTo(40));
  expect(Body).not.toHaveBeenCalled();

  await act(async () => hide(false));
  expect(Body).toHaveBeenLastCalledWith(expect.objectContaining({ coords }), undefined);
});
