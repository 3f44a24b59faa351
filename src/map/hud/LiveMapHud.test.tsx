import { act, render } from '@testing-library/react-native';
import { applyMeNewbieWeek, newbieWeekReadTicket } from '@/api/stores/newbieWeekStore';
import { applyMeScanCharge } from '@/api/stores/scanChargeStore';
import { applyScannerState } from '@/api/stores/scannerStore';
import { applyMeWalkTask, walkTaskReadTicket } from '@/api/stores/walkTaskStore';
import { Phone } from '@/api/testing/Phone';
import { scanner, walkTask, week } from '@/api/testing/records';
import { NewbieWeekSheet } from '@/guidance/NewbieWeekSheet';
import { notePosition } from '@/position/playerPositionStore';
import { LevelSquare } from '@/scanner/LevelSquare';
import { ScanChargeGauge } from '@/scanner/ScanChargeGauge';
import { XpBar } from '@/scanner/XpBar';
import { useReplaceWalkTask } from '@/walks/useReplaceWalkTask';
import { LiveMapHud } from './LiveMapHud';
import { MapAlbumChip } from './MapAlbumChip';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useFocusEffect: () => {},
  usePathname: () => '/',
  useRouter: () => ({}),
}));
jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/network/network');
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/foundation/sounds', () => ({ soundUiTick: jest.fn() }));
// Each of these renders with one part of the display, so their calls count its renders.
jest.mock('@/scanner/LevelSquare', () => ({ LevelSquare: jest.fn(() => null) }));
jest.mock('@/scanner/ScanChargeGauge', () => ({
  ScanChargeGauge: jest.fn(() => null),
  scanChargeA11yLabel: () => 'charge',
}));
jest.mock('@/scanner/XpBar', () => ({ XpBar: jest.fn(() => null) }));
jest.mock('@/guidance/NewbieWeekSheet', () => ({ NewbieWeekSheet: jest.fn(() => null) }));
jest.mock('./MapAlbumChip', () => ({ MapAlbumChip: jest.fn(() => null), noAlbum: {} }));
jest.mock('@/walks/useReplaceWalkTask', () => ({
  useReplaceWalkTask: jest.fn(() => ({ swapping: false, failed: false })),
  useIsSwappingTask: () => false,
}));

test('passes a new position to the walk task without re-rendering any other part', async () => {
  applyScannerState(scanner(40), 0);
  applyMeScanCharge({ lit: 0, every: 5, stonePending: false }, 0);
  applyMeWalkTask(walkTask(1), walkTaskReadTicket());
  applyMeNewbieWeek(week(0, { showOnMap: false }), newbieWeekReadTicket());
  await render(<LiveMapHud weatherRef={null} />, { wrapper: Phone });
  const pieces = [LevelSquare, ScanChargeGauge, XpBar, NewbieWeekSheet, MapAlbumChip];
  const draws = () =>
    pieces.map((piece) => jest.mocked<() => unknown>(piece as never).mock.calls.length);
  const before = draws();
  expect(before).not.toContain(0);

  const fixMeta = { source: 'gps', accuracyM: 5, mocked: false, headingDeg: null } as const;
  const coords = { lat: 55.7, lng: 37.6 };
  await act(async () => notePosition({ permission: 'granted', fixMeta, coords, current: true }));
  expect(useReplaceWalkTask).toHaveBeenLastCalledWith(coords);
  expect(draws()).toEqual(before);
});
