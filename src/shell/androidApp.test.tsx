import '@/platform/testing/androidPhone';

import { readFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import { configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ExpoRoot } from 'expo-router';
import { getMockContext } from 'expo-router/testing-library';
import { queryClient } from '@/api/queryClient';
import { soundFiles, sweepTones } from '@/foundation/soundFiles';
import { flushWalkLog } from '@/foundation/walkLog';
import * as startTexts from '@/i18n/startTexts';
import { mapSource } from '@/map/view/drawOrder';
import { config } from '@/platform/config';
import { loadedSounds } from '@/platform/testing/androidPhone';
import { setTable, type Table } from '../../server/testing/play';
import { laterPart } from './laterParts';

/** The first run on a machine compiles the whole app. */
const compilingMs = 600_000;
const patienceMs = 60_000;
const routes = getMockContext('src/routes');
let table: Table;
let startCode: string[];

beforeAll(async () => {
  configure({ asyncUtilTimeout: patienceMs });
  process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
  globalThis.fetch = runInThisContext('fetch');
  table = await setTable();
  config.apiUrl = table.server.url;
  for (const route of routes.keys()) routes(route);
  startCode = Object.keys(require.cache).filter(
    (path) => /[\\/]src[\\/]/.test(path) && !path.includes('node_modules'),
  );
  for (const part of ['hosts', 'map'] as const) laterPart(part);
}, compilingMs);
afterAll(async () => {
  queryClient.clear();
  await table.close();
  flushWalkLog();
});

/** What the native map was given to draw. */
function signsOnMap(): unknown[] {
  const [source] = screen.container.queryAll(({ props }) => props.id === mapSource.points);
  return source ? JSON.parse(source.props.data).features : [];
}

test('the start has all words that it says, and brings no screen', () => {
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

test(
  'a new phone becomes a guest, has the points on its map, and finds a first card',
  async () => {
    const complaints = jest.spyOn(console, 'error');
    await render(<ExpoRoot context={routes} location="/" />);
    expect(await screen.findAllByRole('tab')).toHaveLength(3);

    const scan = await screen.findByRole('button', { name: 'SCAN' });
    // The native map waits for its size, and then says that its style is there.
    await fireEvent(await screen.findByTestId('map-view'), 'layout');
    await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
    await waitFor(() => expect(signsOnMap()).not.toHaveLength(0));

    await fireEvent.press(scan);
    await screen.findByRole('heading', { name: 'First card!' });
    const sounds = [...Object.values(soundFiles), ...sweepTones];
    await waitFor(() => expect(loadedSounds).toHaveLength(sounds.length));
    expect(complaints).not.toHaveBeenCalled();
  },
  patienceMs,
);
