import '@/platform/testing/androidPhone';

import { runInThisContext } from 'node:vm';
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import type { ComponentType } from 'react';
import { queryClient } from '@/api/queryClient';
import { isUntrue, saidWords } from '@/dev/testing/saidWords';
import { passOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { common } from '@/i18n/startTexts';
import { config } from '@/platform/config';
import { whereabouts } from '@/platform/testing/androidPhone';
import { useSession } from '@/session/sessionStore';
import { idToken, startTestServer, type TestServer } from '../../server/testing/testServer';
import { addresses, routes } from './testing/addresses';

/**
 * Collects the names of the parameters that screens read, so that new ones are tested
 * automatically.
 */
const mockRead = new Set<string>();
jest.mock('expo-router', () => {
  const actual = jest.requireActual('expo-router');
  const useLocalSearchParams = () =>
    new Proxy(actual.useLocalSearchParams(), {
      get: (params, name) => {
        if (typeof name === 'string') mockRead.add(name);
        return params[name];
      },
    });
  return Object.create(actual, { useLocalSearchParams: { value: useLocalSearchParams } });
});

/**
 * A screen, a part of the head-up display and the scan scene. The test can make them fail to
 * render.
 */
const mockBroken = { now: false };
const mockDraw = (Piece: ComponentType, props: object) => {
  if (mockBroken.now) throw new Error('broken on purpose');
  return <Piece {...props} />;
};
jest.mock('@/profile/DataSourcesScreen', () => {
  const { DataSourcesScreen } = jest.requireActual('@/profile/DataSourcesScreen');
  return { DataSourcesScreen: (props: object) => mockDraw(DataSourcesScreen, props) };
});
jest.mock('@/scan/sweep/ScanSceneHost', () => {
  const { ScanSceneHost } = jest.requireActual('@/scan/sweep/ScanSceneHost');
  return { ScanSceneHost: (props: object) => mockDraw(ScanSceneHost, props) };
});
jest.mock('@/map/hud/MapLevelPlate', () => {
  const { MapLevelPlate } = jest.requireActual('@/map/hud/MapLevelPlate');
  return { MapLevelPlate: (props: object) => mockDraw(MapLevelPlate, props) };
});

/** URL-encoded, as in a link. */
const odd = [
  ...['', '..', '%', '91', '1e999', 'constructor', '__proto__', '%F0%9F%A6%96'.repeat(500)],
];

function linkTo(address: string, value: string): string {
  const path = address.replace(/\[\w+\]/g, value);
  const asked = [...mockRead].filter((name) => !address.includes(`[${name}]`));
  // A parameter that occurs twice arrives as an array.
  return `${path}?${[...asked, ...asked].map((name) => `${name}=${value}`).join('&')}`;
}

let table: TestServer;
beforeAll(async () => {
  configure({ asyncUtilTimeout: 30_000 });
  process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
  globalThis.fetch = runInThisContext('fetch');
  table = await startTestServer();
  config.apiUrl = table.server.url;
  whereabouts.accuracy = 'full';
}, 600_000);
afterAll(async () => {
  queryClient.clear();
  await table.close();
});

async function openApp(): Promise<void> {
  await render(<ExpoRoot context={routes} location="/" />);
  await signIn();
}

async function signIn(): Promise<void> {
  const body = { idToken: idToken('mary') };
  const answer = await table.call('POST', '/v1/auth/google', { body });
  await act(async () => {
    useSession.getState().setSession(answer.body.accessToken, 'account');
    passOnboardingGate();
  });
  expect(await screen.findAllByRole('tab')).toHaveLength(3);
}

const hiddenToo = { includeHiddenElements: true };
const settle = () => act(() => new Promise((resume) => setTimeout(resume, 10)));

test('opens a working screen for every link, whatever its parameters', async () => {
  const faults: Record<string, unknown[]> = {};
  let open = '/';
  const note = (...words: unknown[]) => {
    faults[open] = [...(faults[open] ?? []), ...words];
  };
  await openApp();
  jest.spyOn(console, 'error').mockImplementation(note);
  jest.spyOn(console, 'warn').mockImplementation(() => {});

  const follow = async (link: string) => {
    open = link.slice(0, 100);
    await act(async () => router.push(link));
    await settle();
    for (const words of saidWords().filter(isUntrue)) note(words);
    if (screen.queryAllByRole('tab', hiddenToo).length < 3) note('no tabs');
    await act(async () => router.canDismiss() && router.dismissAll());
  };
  for (const address of addresses()) await follow(address);
  for (const value of odd) {
    for (const address of addresses()) await follow(linkTo(address, value));
  }
  expect(faults).toEqual({});
}, 600_000);

test('replaces only the part that failed to render, and lets the player retry', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  mockBroken.now = true;
  await openApp();
  const scan = await screen.findByRole('button', { name: 'SCAN' });
  const level = () => screen.queryAllByRole('button', { name: /^Level \d/ });
  await screen.findByRole('button', { name: / lit$/ });
  expect(level()).toHaveLength(0);

  await fireEvent.press(scan);
  await waitFor(async () => {
    await fireEvent.press(screen.getByRole('button', { name: 'To the map' }));
    expect(screen.queryByRole('button', { name: 'To the map' })).toBeNull();
  });

  await act(async () => router.push('/data-sources'));
  await fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  expect(await screen.findByText(common.en.notDrawn)).toBeTruthy();
  mockBroken.now = false;
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByRole('heading', { name: 'Where the data comes from' })).toBeTruthy();
  expect(screen.queryByText(common.en.notDrawn)).toBeNull();
  await act(async () => router.back());
  await waitFor(() => expect(level()).toHaveLength(1));
}, 60_000);
