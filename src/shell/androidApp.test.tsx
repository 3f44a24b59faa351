import '@/platform/testing/androidPhone';

import { readFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import {
  act,
  configure,
  fireEvent,
  render,
  screen,
  userEvent,
  waitFor,
} from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import { getMockContext } from 'expo-router/testing-library';
import type { Feature, Point } from 'geojson';
import { StyleSheet } from 'react-native';
import { api } from '@/api/api';
import { queryClient } from '@/api/queryClient';
import { hapticSweepTick } from '@/foundation/haptics';
import { soundFiles, sweepTones } from '@/foundation/soundFiles';
import { useToastStore } from '@/foundation/toastStore';
import { flushWalkLog } from '@/foundation/walkLog';
import * as startTexts from '@/i18n/startTexts';
import { mapSource } from '@/map/view/drawOrder';
import { config } from '@/platform/config';
import { loadedSounds, mapText, playedHaptics, whereabouts } from '@/platform/testing/androidPhone';
import { startTestServer, type TestServer } from '../../server/testing/testServer';

/** The first run on a machine compiles the whole app. */
const compilingMs = 600_000;
const routes = getMockContext('src/routes');
let table: TestServer;
let startCode: string[];

beforeAll(async () => {
  configure({ asyncUtilTimeout: 60_000 });
  // The app runs in real time, and updates between the steps of a test.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
  globalThis.fetch = runInThisContext('fetch');
  table = await startTestServer();
  config.apiUrl = table.server.url;
  for (const route of routes.keys()) routes(route);
  startCode = Object.keys(require.cache).filter(
    (path) => /[\\/]src[\\/]/.test(path) && !path.includes('node_modules'),
  );
  // Compiles all other screens before the first test's time starts.
  await import('./lazyParts');
}, compilingMs);
afterAll(async () => {
  queryClient.clear();
  await table.close();
  flushWalkLog();
});

/** The points in the data of the native map. */
function signsOnMap(): Feature<Point>[] {
  const [source] = screen.container.queryAll(({ props }) => props.id === mapSource.points);
  return source ? JSON.parse(source.props.data).features : [];
}

/** Moves a finger back and forth over the pad until the report appears. */
async function sweepUntil(reported: () => unknown): Promise<void> {
  const pad = await screen.findByLabelText(/^The strip under your finger/);
  const touch = (kind: 'Grant' | 'Move', pageX: number) =>
    fireEvent(pad, `responder${kind}`, {
      nativeEvent: { pageX, changedTouches: [{ pageX }] },
    });
  await touch('Grant', 0);
  for (let step = 1; !reported(); step += 1) {
    await touch('Move', 700 * Math.abs(((step / 10 + 1) % 2) - 1));
    await act(() => new Promise((resume) => setTimeout(resume, 100)));
  }
}

test('loads all texts of the first screen at the start, but no other screen', () => {
  const said = startCode.flatMap((path) =>
    Array.from(readFileSync(path, 'utf8').matchAll(/\bt\(\s*['"`](\w+)\./g), (match) => ({
      path,
      section: match[1] ?? '',
    })),
  );
  expect(said).not.toEqual([]);
  expect(said.filter(({ section }) => !(section in startTexts))).toEqual([]);
  expect(startCode.filter((path) => path.endsWith('Screen.tsx'))).toEqual([]);
});

/** The native map waits for its layout, and then reports that its style has loaded. */
async function loadMap(): Promise<void> {
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
  await waitFor(() => expect(signsOnMap()).not.toHaveLength(0));
}

async function openApp(): Promise<void> {
  await render(<ExpoRoot context={routes} location="/" />);
  await loadMap();
}

/** The report of the very first find cannot be closed at once. */
const leaveReport = () =>
  waitFor(async () => {
    await fireEvent.press(screen.getByRole('button', { name: 'To the map' }));
    expect(screen.queryByRole('button', { name: 'To the map' })).toBeNull();
  });

const pass = (ms: number) => {
  const end = Date.now() + ms;
  return waitFor(() => expect(Date.now()).toBeGreaterThan(end));
};

test('starts a guest on a new phone, who later shares the precise position and finds a first card', async () => {
  const complaints = jest.spyOn(console, 'error');
  whereabouts.nextAnswer = 'reduced';
  await render(<ExpoRoot context={routes} location="/" />);
  for (const name of ['Begin', 'Allow', 'To the map']) {
    await fireEvent.press(await screen.findByRole('button', { name }));
  }
  expect(await screen.findAllByRole('tab')).toHaveLength(3);

  const precise = await screen.findByRole('button', { name: 'ALLOW PRECISE LOCATION' });
  whereabouts.nextAnswer = 'full';
  await fireEvent.press(precise);
  const scan = await screen.findByRole('button', { name: 'SCAN' });
  await loadMap();

  await fireEvent.press(scan);
  await sweepUntil(() => screen.queryByRole('heading', { name: 'First card!' }));
  await leaveReport();
  const sounds = [...Object.values(soundFiles), ...sweepTones];
  await waitFor(() => expect(loadedSounds).toHaveLength(sounds.length));
  expect(complaints).not.toHaveBeenCalled();
});

test('shows the result of a scan if Android recreates the activity in the meantime', async () => {
  await openApp();
  const unread = signsOnMap().find(({ properties }) => properties?.readState === 'NOT_STARTED');
  const [longitude = 0, latitude = 0] = unread?.geometry.coordinates ?? [];
  whereabouts.at = { latitude, longitude };
  await screen.unmount();
  await table.call('POST', '/dev/faults', { body: { path: '/v1/scan', delayMs: 1000 } });
  await openApp();

  const scans = jest.spyOn(api, 'scan');
  await fireEvent.press(await screen.findByRole('button', { name: 'SCAN' }));
  await sweepUntil(() => scans.mock.calls.length > 0);
  await screen.unmount();
  // The response arrives while no screen is mounted.
  await act(async () => void (await scans.mock.results[0]?.value));
  await openApp();
  await leaveReport();
});

test('shows the map at the network’s approximate position if the phone never reports its own', async () => {
  whereabouts.silent = true;
  await openApp();
  await screen.findByRole('button', { name: 'FINDING YOU…' });
  whereabouts.silent = false;
});

/** React Native removes a native view and adds it again if the `zIndex` around it changes. */
function layersAroundMap(): unknown[] {
  const layers = [];
  let view = screen.queryByTestId('map', { includeHiddenElements: true });
  for (; view; view = view.parent) layers.push(StyleSheet.flatten(view.props.style)?.zIndex);
  return layers;
}

test('opens another tab after a slow press, and keeps the native map in its place', async () => {
  await openApp();
  const before = layersAroundMap();
  await userEvent.longPress(screen.getByRole('tab', { name: 'Album' }), { duration: 800 });
  expect(screen.queryByTestId('map')).toBeNull();
  expect(layersAroundMap()).toEqual(before);
});

/** React Native lays out nothing inside `display: none`, not even a modal. */
const hasLayout = (view: ReturnType<typeof screen.getByRole> | null): boolean =>
  !view || (StyleSheet.flatten(view.props.style)?.display !== 'none' && hasLayout(view.parent));

const isInModal = (view: ReturnType<typeof screen.getByRole> | null): boolean =>
  view !== null && (view.type === 'Modal' || isInModal(view.parent));

/** Waits until a new toast is in a modal, or on a screen. */
async function seeToast({ inModal }: { inModal: boolean }): Promise<void> {
  useToastStore.getState().show('Toast');
  const toast = () => screen.getByText('Toast', { includeHiddenElements: true });
  await waitFor(() => expect(isInModal(toast())).toBe(inModal));
}

test('shows a sheet that opens just after a press on another tab, and toasts in front of it', async () => {
  await openApp();
  await fireEvent.press(screen.getByRole('tab', { name: 'Profile' }));
  const log = await screen.findByRole('button', { name: /^Log/ });
  await fireEvent.press(screen.getByRole('tab', { name: 'Album' }));
  await fireEvent.press(log);
  const close = await screen.findByLabelText('Close', { includeHiddenElements: true });
  expect(hasLayout(close)).toBe(true);
  await seeToast({ inModal: true });
  // Android hides the sheet together with the tabs. Not the pouch: it delays toasts.
  router.navigate('/data-sources');
  await screen.findByRole('heading', { name: 'Where the data comes from' });
  await seeToast({ inModal: false });
  await fireEvent.press(close);
  await waitFor(() => expect(hasLayout(log)).toBe(false));
  // A sheet that opens only now is above the screen.
  await fireEvent.press(log);
  await seeToast({ inModal: true });
});

test("plays the short tick of Android's pickers if the phone does not support the newer one", async () => {
  playedHaptics.length = 0;
  hapticSweepTick();
  await waitFor(() => expect(playedHaptics).toEqual(['clock-tick']));
  hapticSweepTick();
  expect(playedHaptics).toEqual(['clock-tick', 'clock-tick']);
});

/** Characters per second. */
const restingLimit = 250_000;

test('sends only changed data to the native map while it is at rest', async () => {
  await openApp();
  await pass(2000);
  const before = mapText.characters;
  await pass(2000);
  expect((mapText.characters - before) / 2).toBeLessThan(restingLimit);
});
