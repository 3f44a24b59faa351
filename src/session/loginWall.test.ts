import { openLoginWall, registerLoginRetryHandler, useLoginWall } from './loginWall';
import { useSession } from './sessionStore';

const wall = () => useLoginWall.getState();
const scan = { action: 'scanPoint', params: { mapPointId: 'p1' } };
const stone = { action: 'openStone', params: { stoneId: 's1' } };

test('repeats the first blocked action after sign-in', () => {
  const scanPoint = jest.fn();
  const stop = registerLoginRetryHandler('scanPoint', scanPoint);
  openLoginWall(scan);
  openLoginWall(stone);
  wall().signedIn(false);
  expect(scanPoint).toHaveBeenCalledWith(scan);
  expect(wall().phase).toBe('closed');

  openLoginWall(scan);
  wall().signedIn(true);
  expect(wall().phase).toBe('merged');
  expect(scanPoint).toHaveBeenCalledTimes(1);
  wall().runRetry();
  expect(scanPoint).toHaveBeenCalledTimes(2);

  openLoginWall(scan);
  wall().dismiss();
  wall().signedIn(false);
  expect(scanPoint).toHaveBeenCalledTimes(2);
  stop();
});

test('keeps an action until the screen that handles it is mounted, but not for another player', () => {
  const openStone = jest.fn();
  const park = () => {
    openLoginWall(stone);
    wall().signedIn(false);
  };
  useSession.getState().setSession('a', 'account');
  park();
  const stopOld = registerLoginRetryHandler('openStone', openStone);
  expect(openStone).toHaveBeenCalledTimes(1);
  const stop = registerLoginRetryHandler('openStone', openStone);
  stop();

  park();
  openLoginWall(scan);
  useSession.getState().setAccessToken(null);
  expect(wall()).toMatchObject({ phase: 'closed', retry: null });
  registerLoginRetryHandler('openStone', openStone)();
  expect(openStone).toHaveBeenCalledTimes(1);
  stopOld();
});

test.each([
  ['previous', 0],
  ['next', 1],
])('keeps the handler of the other screen when the %s one unmounts', (_, leaving) => {
  const screens = [jest.fn(), jest.fn()];
  const leave = screens.map((handler) => registerLoginRetryHandler('scanPoint', handler));
  leave[leaving]?.();
  openLoginWall(scan);
  wall().signedIn(false);
  expect(screens[1 - leaving]).toHaveBeenCalledWith(scan);
});
