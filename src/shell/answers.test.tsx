import '@/platform/testing/androidPhone';

import { act, configure, fireEvent, render, screen } from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import { queryClient } from '@/api/queryClient';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { type CallName, calls } from '@/contract/calls';
import { isUntrue, saidWords } from '@/dev/testing/saidWords';
import { erasePlayerStorage } from '@/foundation/playerStorage';
import { passOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { config } from '@/platform/config';
import { whereabouts } from '@/platform/testing/androidPhone';
import { useSession } from '@/session/sessionStore';
import { jpeg as mockPicture } from '../../server/testing/jpeg';
import { startTestServer, type TestServer } from '../../server/testing/testServer';
import { addresses, routes } from './testing/addresses';
import { numberIds } from './testing/numberedIds';
import { lostToUnknownCodes, oddAnswersOf, unknownCode } from './testing/oddAnswers';
import { type Change, recordServer } from './testing/recordedServer';
import {
  findScenes,
  furtherScenes,
  mapScenes,
  pressedScenes,
  type Scene,
  type SeededPlayer,
  seedPlayer,
} from './testing/scenes';

// The test renderer has no native views: replace node handles and screenshots.
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  ...jest.requireActual('react-native/Libraries/ReactNative/RendererProxy'),
  findNodeHandle: () => null,
}));
jest.mock('@/share/captureActions', () => ({
  captureToCache: async () => 'file:///poster.jpg',
  dropSharedPictures: () => {},
}));
jest.mock('@/platform/files/cacheFiles', () => ({
  ...jest.requireActual('@/platform/files/cacheFiles'),
  readBase64: async () => mockPicture(),
}));
jest.mock('@/platform/share/share', () => ({
  share: { text: async () => true, picture: async () => true },
}));

/**
 * Records the server's responses during a full game, and replays them with missing data. `npm test`
 * replaces each response with `{}`. `npm run fuzz` removes one field at a time, for the calls
 * whose names contain ANSWERS. "all" also plays every scene with numeric ids; "ids" plays only
 * that.
 */
const { ANSWERS: wanted, PART = '1/1' } = process.env;
const [part = 1, parts = 1] = PART.split('/').map(Number);
const empty = { what: 'nothing in it', make: () => ({}) };

/** No screen shows the first. The second is requested only once, before the app has a position. */
const unseen: CallName[] = ['GET /v1/layers/:unitId/samples', 'GET /v1/geo/hint'];
const seen = (Object.keys(calls) as CallName[]).filter(
  (name) => calls[name].answer && !unseen.includes(name),
);

/**
 * Fields that an object cannot be shown without. If one has an unknown code, the object may be
 * dropped.
 */
const rightlyLost = new RegExp(
  [
    '(nextUnlocks|unlocked)\\.\\*\\.kind',
    'album\\.next\\.kind',
    'refresh\\.cause\\.code',
    'drift\\.direction',
    '\\btracks\\.\\*\\.track',
    // A look for an unknown part of the scanner cannot be worn.
    '\\bplace',
  ]
    .map((field) => `${field}$`)
    .join('|'),
);

/** Warnings of React and its libraries that are about the test setup, not about the app. */
const aboutTests = /not wrapped in act|dispatchCommand was called|development-only warning/;
const faults: Record<string, string[]> = {};
let played = '';
const note = (...words: unknown[]) => {
  if (aboutTests.test(String(words[0]))) return;
  faults[played] = [...(faults[played] ?? []), ...words.map((word) => String(word).slice(0, 400))];
};

let table: TestServer;
let player: SeededPlayer;
const server = recordServer();
const rest = (ms = 30) => act(() => server.rest(ms));

const nameOf = ({ at, keys = [], asks }: Scene) => [at, ...keys, asks].join(' › ');

async function press(
  key: string | RegExp,
  patienceMs: number,
  found: () => void,
): Promise<boolean> {
  const typed = /^type (.+)/.exec(String(key))?.[1];
  const find = () =>
    typed === undefined
      ? screen.queryAllByLabelText(key).at(-1)
      : screen.container.queryAll(({ type }) => type === 'TextInput')[0];
  for (let waited = 0; !find() && waited < patienceMs; waited += 50) await rest(50);
  const target = find();
  if (!target) return false;
  found();
  if (typed !== undefined) await fireEvent.changeText(target, typed);
  else if (String(target.type).endsWith('Switch')) {
    const { on, value = on } = target.props;
    await fireEvent(target, 'change', { nativeEvent: { value: !value } });
  } else await fireEvent.press(target);
  await rest();
  return true;
}

/**
 * Starts the app for the scene's player, and plays the scene. Returns all texts that were shown.
 */
async function play(scene: Scene, change: Change | null = null, at = scene.at): Promise<string[]> {
  const { keys = [], asks, begin = player.begin, instead } = scene;
  server.begin(nameOf(scene), change, instead);
  await act(async () => useSession.getState().setAccessToken(null));
  await act(async () => void (await begin()));
  useFastScanStore.setState({ enabled: true });
  await rest();
  await act(async () => router.push(at));
  await rest();

  // A button may appear with a delay. After a changed response it may be missing.
  const patienceMs = change ? 200 : 20_000;
  const said = new Set<string>();
  const hear = () => {
    for (const words of saidWords()) said.add(words);
  };
  for (const key of keys) if (!(await press(key, patienceMs, hear))) break;
  const isAnswered = () => !asks || server.wasAsked(asks);
  for (let waited = 0; !isAnswered() && waited < patienceMs; waited += 50) await rest(50);
  await rest();

  hear();
  if (said.size === 0) note('a blank screen');
  for (const words of said) if (isUntrue(words) || words.includes(unknownCode)) note(words);
  // Mocks store the arguments of all calls, which would fill the memory.
  jest.clearAllMocks();
  const tabs = screen.queryAllByRole('tab', { includeHiddenElements: true });
  if (useSession.getState().accessToken && tabs.length < 3) note('no tabs');
  return [...said];
}

/** With a server that uses numeric ids, the app must send numbers back and show the same texts. */
async function playNumbered(scenes: readonly Scene[]): Promise<void> {
  const ids = numberIds(scenes.flatMap((scene) => server.answersOf(nameOf(scene))));
  const playAnew = (scene: Scene, at: string) => {
    // Data stored during the other run contains its ids.
    useSession.getState().setAccessToken(null);
    erasePlayerStorage();
    return play(scene, null, at);
  };
  for (const scene of scenes.filter((_, index) => index % parts === part - 1)) {
    played = `every id a number: ${nameOf(scene)}`;
    const said = await playAnew(scene, scene.at);
    server.number(ids);
    const now = new Set((await playAnew(scene, ids.inAddress(scene.at))).map(withoutCounts));
    // Scenes with a player of their own may have progressed in the meantime.
    const missing = () => said.filter((words) => !scene.begin && !now.has(withoutCounts(words)));
    // On a busy machine, the map's prompts appear later.
    for (let waited = 0; missing().length > 0 && waited < 5000; waited += 50) {
      await rest(50);
      for (const words of saidWords()) now.add(withoutCounts(words));
    }
    server.number(null);
    for (const text of server.textsSent()) note(`sent as a text: ${text}`);
    for (const words of missing()) note(`missing text: ${words}`);
  }
}

/** Counts change between two runs: the log grows, and time passes. */
const withoutCounts = (words: string) => words.replace(/\d+/g, '0');

async function record(): Promise<Scene[]> {
  const scenes = [
    ...mapScenes(player),
    ...(wanted ? findScenes : []),
    ...addresses().map((at): Scene => ({ at })),
    ...(wanted ? furtherScenes(player) : []),
    ...pressedScenes(player),
  ];
  for (const scene of scenes) {
    if (scene.state) await player.put(scene.state);
    const named = await player.params[scene.at]?.();
    if (named) scene.at = scene.at.replace(/\[\w+\]/, named);
    played = nameOf(scene);
    await play(scene);
  }
  server.replay();
  return scenes;
}

beforeAll(async () => {
  process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
  configure({ asyncUtilTimeout: 10_000 });
  table = await startTestServer();
  config.apiUrl = table.server.url;
  whereabouts.accuracy = 'full';
  player = await seedPlayer(table);
}, 600_000);
afterAll(async () => {
  queryClient.clear();
  await table.close();
});

test('keeps every screen usable, whatever a response lacks', async () => {
  if (wanted && !['all', 'ids'].includes(wanted)) {
    expect(seen).toContainEqual(expect.stringContaining(wanted));
  }
  jest.spyOn(console, 'error').mockImplementation(note);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await render(<ExpoRoot context={routes} location="/" />);
  passOnboardingGate();
  const scenes = await record();

  const answersTo = (name: CallName, scene: Scene) =>
    server.answersOf(nameOf(scene)).filter((taken) => taken.name === name);
  const asking = (name: CallName) => scenes.filter((scene) => answersTo(name, scene).length > 0);
  // For a new call, add a scene that presses the buttons, unless a screen sends it automatically.
  expect(seen.filter((name) => asking(name).length === 0)).toEqual([]);

  for (const name of seen) {
    const answers = scenes.flatMap((scene) => answersTo(name, scene).map(({ answer }) => answer));
    const lost = lostToUnknownCodes(name, answers).filter((field) => !rightlyLost.test(field));
    if (lost.length > 0) faults[`${name}, lost by unknown codes`] = lost;
  }
  if (wanted === 'all' || wanted === 'ids') await playNumbered(scenes);

  const opened = scenes.filter(({ keys, begin }) => !keys && !begin);
  const home = opened.find(({ at }) => at === '/')!;
  /**
   * The scenes that show data of a call. A call that every start sends may affect any screen: take
   * those whose texts change without its data.
   */
  async function showing(name: CallName): Promise<Scene[]> {
    const found = asking(name);
    const isCommon = found.length > scenes.length / 2;
    if (!wanted) return isCommon ? [home] : found.slice(0, 1);
    if (!isCommon) return found;
    // The map is mounted below all other screens.
    const own = async (scene: Scene, make: Change['make'], beneath: readonly string[]) =>
      (await play(scene, { name, make })).filter((words) => !beneath.includes(words)).join();
    const whole = (answer: unknown) => answer;
    const [full, bare] = [
      await play(home, { name, make: whole }),
      await play(home, { name, ...empty }),
    ];
    const shown = [home];
    for (const scene of opened) {
      if (scene === home) continue;
      const isShown = (await own(scene, whole, full)) !== (await own(scene, empty.make, bare));
      if (isShown) shown.push(scene);
    }
    return shown;
  }
  /**
   * The scenes whose responses are changed. Of scenes with substituted responses, one is enough,
   * and only if no other scene has the field.
   */
  function changed(scenes: readonly Scene[], { name, make }: Change): readonly Scene[] {
    const isChanged = ({ answer }: { answer: unknown }) =>
      JSON.stringify(make(answer)) !== JSON.stringify(answer);
    const places = scenes.filter((scene) => answersTo(name, scene).some(isChanged));
    const own = places.filter(({ instead }) => !instead);
    return own.length > 0 ? own : places.slice(0, 1);
  }
  let turn = 0;
  for (const name of seen) {
    if (wanted && wanted !== 'all' && !name.includes(wanted)) continue;
    const shown = await showing(name);
    const answers = shown.flatMap((scene) => answersTo(name, scene).map(({ answer }) => answer));
    for (const { what, make } of wanted ? oddAnswersOf(name, answers) : [empty]) {
      turn += 1;
      if (turn % parts !== part - 1) continue;
      for (const scene of changed(shown, { name, make })) {
        played = `${name}, ${what}: ${nameOf(scene)}`;
        await play(scene, { name, make });
      }
    }
  }
  expect(faults).toEqual({});
}, 36_000_000);
