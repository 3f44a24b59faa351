import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { applyMeScanCharge, applyScanCharge } from '@/api/stores/scanChargeStore';
import { applyScannerState } from '@/api/stores/scannerStore';
import { Phone } from '@/api/testing/Phone';
import { scanner } from '@/api/testing/records';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import { soundUiTick } from '@/foundation/sounds';
import { i18n } from '@/i18n/i18n';
import { useScanRun } from '../explore/scanRunStore';
import { useHeldBadgeUps } from '../explore/useMapFeedback';
import { useReportMapState } from '../useReportMapState';
import { useHudHint } from './hudHintStore';
import { LiveMapHud } from './LiveMapHud';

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
jest.mock('@/foundation/sounds', () => ({ soundUiTick: jest.fn(), soundBadgeUp: jest.fn() }));

function Stage() {
  useReportMapState();
  useHeldBadgeUps();
  return null;
}
const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const opened = () => useHudHint.getState().open;

beforeAll(() => i18n.changeLanguage('en'));
beforeEach(async () => {
  jest.useFakeTimers();
  applyMeScanCharge({ lit: 0, every: 5, stonePending: false }, 0);
});

test('shows one explanation at a time, each with a timeout', async () => {
  applyScannerState(scanner(40), 0);
  await render(<LiveMapHud weatherRef={null} />, { wrapper: Phone });
  await fireEvent.press(screen.getByLabelText('Level 1. 60 XP to level 2'));
  await after(200);
  expect(screen.queryByText('60 XP to level 2')).not.toBeNull();
  await fireEvent.press(screen.getByLabelText('0 of 5 lit'));
  await after(500);
  expect(opened()).toBe('charge');
  expect(screen.queryByText('60 XP to level 2')).toBeNull();
  await after(4000);
  expect(opened()).toBeNull();
});

test('promises no next level at the highest one', async () => {
  applyScannerState(scanner(41, { level: 20, nextLevelXp: null, xpToNext: 0 }), 0);
  await render(<LiveMapHud weatherRef={null} />, { wrapper: Phone });
  await fireEvent.press(screen.getByRole('button', { name: 'Level 20' }));
  await after(200);
  expect(screen.queryByText('Level 20')).not.toBeNull();
});

test('shows the first lit segment after the report, and explains it after the badges', async () => {
  applyScannerState(scanner(42), 0);
  await render(
    <>
      <Stage />
      <LiveMapHud weatherRef={null} />
    </>,
    { wrapper: Phone },
  );
  const counted = { counted: true, fifth: false, every: 5, lit: 1, bonusXp: 0, stone: null };
  await act(async () => {
    useScanRun.setState({ phase: 'latch' });
    applyScanCharge(counted, { replayed: false });
    enqueueBadgeUps([{ key: 'fog', grade: 1 }]);
  });
  await after(300);
  expect(screen.getByLabelText('0 of 5 lit')).toBeVisible();
  expect(soundUiTick).not.toHaveBeenCalled();

  await act(async () => useScanRun.setState({ phase: 'idle' }));
  expect(screen.getByLabelText('1 of 5 lit')).toBeVisible();
  expect(soundUiTick).toHaveBeenCalledTimes(1);
  await after(3000);
  expect(opened()).toBeNull();
  await after(3000);
  expect(opened()).toBe('charge');
  await after(10_000);
  expect(opened()).toBeNull();
});
