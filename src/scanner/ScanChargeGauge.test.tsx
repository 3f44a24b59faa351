import { render, screen } from '@testing-library/react-native';
import { hapticFifthDouble } from '@/foundation/haptics';
import { i18n } from '@/i18n/i18n';
import { ScanChargeGauge, scanChargeGaugeHeight } from './ScanChargeGauge';

jest.mock('@/foundation/haptics', () => ({ hapticFifthDouble: jest.fn() }));

beforeAll(() => i18n.changeLanguage('en'));

it('announces the charge, and vibrates once when the fifth scan empties it', async () => {
  const gauge = { every: 5, tone: 'plain' } as const;
  await render(<ScanChargeGauge {...gauge} lit={7} />);
  expect(screen.getByLabelText('4 of 5 lit. Next scan is bright')).toBeTruthy();
  await screen.rerender(<ScanChargeGauge {...gauge} lit={4} transition="fifth" />);
  expect(hapticFifthDouble).not.toHaveBeenCalled();
  await screen.rerender(<ScanChargeGauge {...gauge} lit={0} transition="fifth" />);
  await screen.rerender(<ScanChargeGauge {...gauge} lit={0} transition="snap" />);
  expect(hapticFifthDouble).toHaveBeenCalledTimes(1);
  expect(screen.getByLabelText('0 of 5 lit')).toBeTruthy();
});

it.each([
  [5, 50],
  [4, 42],
  [1, 21],
])('with a cycle of %i scans, is %i high', (every, height) => {
  expect(scanChargeGaugeHeight(every)).toBe(height);
});
