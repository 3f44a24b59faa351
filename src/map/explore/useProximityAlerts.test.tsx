import { act, renderHook } from '@testing-library/react-native';
import { i18n } from '@/i18n/i18n';
import * as notifications from '@/platform/notifications/notifications';
import { testPoint } from '@/points/testPoint';
import { notePosition } from '@/position/playerPositionStore';
import { useMapPoints } from './mapPointsStore';
import { useProximityAlerts } from './useProximityAlerts';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/notifications/notifications', () => ({
  getPermission: jest.fn(),
  requestPermission: jest.fn(),
  setChannel: jest.fn(),
  notify: jest.fn(),
  showWhileOpen: jest.fn(),
}));
const phone = jest.mocked(notifications);

const fixMeta = { source: 'gps', accuracyM: 5, mocked: false, headingDeg: null } as const;
const stand = (metres: number) =>
  act(async () =>
    notePosition({
      permission: 'granted',
      current: true,
      fixMeta,
      coords: { lat: metres / 111_195, lng: 0 },
    }),
  );
const walkPast = async () => {
  for (const metres of [450, 270, 200, 10, 400]) await stand(metres);
};
const titles = () => phone.notify.mock.calls.map(([{ title }]) => title);

beforeAll(() => i18n.changeLanguage('en'));

test('notifies once near a point and once in range; without permission it neither notifies nor asks', async () => {
  useMapPoints.setState({ points: [testPoint('a', { lat: 0, lng: 0, radiusMeters: 40 })] });
  await renderHook(useProximityAlerts);
  phone.getPermission.mockResolvedValue({ granted: false, canAskAgain: true });
  await walkPast();
  expect(phone.notify).not.toHaveBeenCalled();
  expect(phone.requestPermission).not.toHaveBeenCalled();

  const later = Date.now() + 4 * 60_000;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  phone.getPermission.mockResolvedValue({ granted: true, canAskAgain: true });
  useMapPoints.setState({ points: [testPoint('b', { lat: 0, lng: 0, radiusMeters: 40 })] });
  await walkPast();
  await walkPast();
  expect(titles()).toEqual(['A point nearby', 'Scanning available']);
});
