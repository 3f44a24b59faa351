import { queueAlerts } from './queueAlerts';

const mockActivity = { active: true, tell: () => {} };
jest.mock('../appState/appState', () => ({
  appState: {
    isActive: () => mockActivity.active,
    subscribe: (tell: () => void) => {
      mockActivity.tell = tell;
    },
  },
}));

test('shows one alert at a time, and only while the app is in the foreground', () => {
  const open: { title: string; gone: () => void }[] = [];
  const alert = queueAlerts(([title], gone) => open.push({ title, gone }));
  void alert('location refused', '');
  void alert('update', '');
  expect(open.map(({ title }) => title)).toEqual(['location refused']);
  mockActivity.active = false;
  open[0]?.gone();
  expect(open).toHaveLength(1);
  mockActivity.active = true;
  mockActivity.tell();
  expect(open[1]?.title).toBe('update');
});
