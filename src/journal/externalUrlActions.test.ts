import { logWalk } from '@/foundation/walkLog';
import { links } from '@/platform/links/links';
import { toastActivity } from './activityLogActions';
import { openExternalUrl } from './externalUrlActions';

jest.mock('@/platform/links/links', () => ({
  links: { openInApp: jest.fn(), openOutside: jest.fn() },
}));
jest.mock('./activityLogActions', () => ({ toastActivity: jest.fn() }));
jest.mock('@/foundation/walkLog', () => ({ logWalk: jest.fn() }));

const inApp = jest.mocked(links.openInApp);
const outside = jest.mocked(links.openOutside);

beforeEach(() => {
  jest.resetAllMocks();
  jest.useFakeTimers();
});

it('opens a page in the app, or in the browser if that fails', async () => {
  expect(await openExternalUrl(' HTTPS://a.example/b ')).toBe(true);
  expect(inApp).toHaveBeenCalledWith('HTTPS://a.example/b');
  expect(outside).not.toHaveBeenCalled();
  inApp.mockRejectedValue(new Error('no browser'));
  expect(await openExternalUrl('http://a.example')).toBe(true);
  expect(outside).toHaveBeenCalledWith('http://a.example');
});

it('opens only web pages, and shows the error at most every ten seconds', async () => {
  const addresses = ['javascript:alert(1)', 'intent://x', 'a.example'];
  for (const address of addresses) expect(await openExternalUrl(address)).toBe(false);
  expect(await openExternalUrl(7)).toBe(false);
  expect(inApp).not.toHaveBeenCalled();
  expect(logWalk).toHaveBeenCalledTimes(3);
  expect(toastActivity).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(11_000);
  await openExternalUrl('ftp://a.example');
  expect(toastActivity).toHaveBeenCalledTimes(2);
});
