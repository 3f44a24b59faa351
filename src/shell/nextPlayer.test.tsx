import '@/platform/testing/androidPhone';

import { runInThisContext } from 'node:vm';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import { api } from '@/api/api';
import { queryClient } from '@/api/queryClient';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { reportAskOutcome } from '@/asks/askOutcomeActions';
import { tellSeenCreatures } from '@/collection/whileAway/seenCreaturesActions';
import { type CallName, calls } from '@/contract/calls';
import { passOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { config } from '@/platform/config';
import { whereabouts } from '@/platform/testing/androidPhone';
import { useSession } from '@/session/sessionStore';
import { signOut } from '@/signIn/signOutActions';
import { pendingGift, settleGiftCode } from '@/social/gifts/giftsStore';
import { tellTradeSeen } from '@/social/unseenStore';
import { callNamed } from '../../server/testing/assertAppCanRead';
import { idToken, startTestServer, type TestServer } from '../../server/testing/testServer';
import { routes } from './testing/addresses';
import {
  mapScenes,
  pressedScenes,
  type Scene,
  type SeededPlayer,
  seedPlayer,
} from './testing/scenes';

jest.mock('@/share/captureActions', () => ({
  captureToCache: async () => 'file:///poster.jpg',
  dropSharedPictures: () => {},
}));

/**
 * Another player signs in while a change is pending, and its response is lost. Tests every change
 * in the API contract: no retry may use the new player's token.
 */
const isChange = (name: CallName) => !name.startsWith('GET') && !name.startsWith('POST /v1/auth/');
const changes = (Object.keys(calls) as CallName[]).filter(isChange);

/**
 * Changes that are sent without a press, or only in a state of the game that no scene reliably
 * reaches.
 */
const unpressed: Partial<Record<CallName, () => Promise<unknown>>> = {
  'POST /v1/me/push-token': () =>
    api.registerPushToken({
      token: 'phone',
      platform: 'android',
      locale: 'en',
      timezone: 'UTC',
      lowTide: true,
    }),
  'DELETE /v1/me/push-token': () => api.deletePushToken('phone'),
  'POST /v1/me/game-name/renamed-seen': api.markGameNameRenamedSeen,
  'POST /v1/me/asks/outcome': () => reportAskOutcome({ kind: 'notifications', outcome: 'later' }),
  'POST /v1/me/auto-assembled/seen': () => tellSeenCreatures(['card']),
  'POST /v1/badges/seen': api.markBadgesSeen,
  'POST /v1/looks/seen': api.markLooksSeen,
  'POST /v1/me/starter-kit/events': () => api.postStarterKitEvent('albumOpened'),
  'POST /v1/me/starter-kit/screen-seen': api.markStarterKitScreenSeen,
  'POST /v1/me/invite/seen': api.markInviteSeen,
  'POST /v1/me/invite/gifts/:giftId/shown': () => api.markInviteGiftShown('gift'),
  'POST /v1/me/gifts/opened/seen': () => api.markGiftsOpenedSeen(['gift']),
  'POST /v1/me/trades/:tradeId/seen': () => tellTradeSeen('trade'),
  'POST /v1/me/trades/shelf/take-all': api.takeAllTradeSamples,
  'POST /v1/share': () =>
    api.uploadShare({
      source: 'card',
      cardId: 'card',
      locale: 'en',
      variantKey: 'card',
      image: '',
    }),
};

const network: typeof fetch = runInThisContext('fetch');
const { setTimeout: realTimeout } = globalThis;

let table: TestServer;
let player: SeededPlayer;
let nextToken = '';
let open = 0;
/** Changes whose response is pending, each with a function that loses the response. */
const pending = new Map<CallName, () => void>();
const tested = new Set<CallName>();
/** False while a player is being prepared: responses are not held back then. */
let isHolding = false;
let sentByNext: string[] = [];

/** The app's clock stops until the server has carried out the request and sent its response. */
async function send(address: string, request: RequestInit): Promise<Response> {
  open += 1;
  try {
    const response = await network(address, request);
    await response.clone().arrayBuffer();
    return response;
  } finally {
    open -= 1;
  }
}

globalThis.fetch = (async (address: string, request: RequestInit = {}) => {
  const call = `${request.method ?? 'GET'} ${new URL(address).pathname}`;
  const name = callNamed(call);
  const token = new Headers(request.headers).get('authorization')?.replace('Bearer ', '');
  const isOfNext = token === nextToken;
  if (name && isChange(name) && isOfNext) sentByNext.push(call);
  if (isHolding && name && isChange(name) && !isOfNext && !tested.has(name)) {
    tested.add(name);
    send(address, request).catch(() => {});
    await new Promise<void>((lose) => pending.set(name, lose));
    throw new TypeError('Network request failed');
  }
  return send(address, request);
}) as typeof fetch;

const stepMs = 250;
/** Advances the app's clock much faster than real time. Larger steps are faster still. */
const pass = (ms: number, step = stepMs) =>
  act(async () => {
    for (let passed = 0; passed < ms; passed += step) {
      do await new Promise((resume) => realTimeout(resume, 1));
      while (open > 0);
      await jest.advanceTimersByTimeAsync(step);
    }
  });

async function press(label: string | RegExp): Promise<boolean> {
  const typed = /^type (.+)/.exec(String(label))?.[1];
  const find = () =>
    typed === undefined
      ? screen.queryAllByLabelText(label).at(-1)
      : screen.container.queryAll(({ type }) => type === 'TextInput')[0];
  for (let waited = 0; !find() && waited < 20_000; waited += stepMs) await pass(stepMs);
  const target = find();
  if (!target) return false;
  if (typed !== undefined) await fireEvent.changeText(target, typed);
  else if (String(target.type).endsWith('Switch')) {
    const { on, value = on } = target.props;
    await fireEvent(target, 'change', { nativeEvent: { value: !value } });
  } else await fireEvent.press(target);
  await pass(2 * stepMs);
  return true;
}

async function play({ at, keys = [], begin = player.begin }: Scene): Promise<void> {
  const named = await player.params[at]?.();
  isHolding = true;
  await act(async () => void (await begin()));
  useFastScanStore.setState({ enabled: true });
  await pass(500);
  await act(async () => router.push(named ? at.replace(/\[\w+\]/, named) : at));
  await pass(1000);
  for (const key of keys) if (!(await press(key))) break;
  isHolding = false;
}

/**
 * Signs the next player in, and loses the pending responses. Returns the changes that are sent for
 * that player.
 */
async function handOver(): Promise<string[]> {
  const losers = [...pending.values()];
  pending.clear();
  // A gift link that no player has opened yet belongs to the next player.
  const gift = pendingGift();
  if (gift && !gift.asked) settleGiftCode(gift.code);
  await act(signOut);
  sentByNext = [];
  await act(async () => useSession.getState().setSession(nextToken, 'account'));
  await pass(1000);
  for (const lose of losers) lose();
  await pass(60_000, 2000);
  await act(signOut);
  return sentByNext;
}

beforeAll(async () => {
  process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
  table = await startTestServer();
  config.apiUrl = table.server.url;
  whereabouts.accuracy = 'full';
  player = await seedPlayer(table);
  const next = { body: { idToken: idToken('wang') } };
  nextToken = (await table.call('POST', '/v1/auth/google', next)).body.accessToken;
  const real = ['Date', 'performance', 'hrtime', 'nextTick', 'queueMicrotask'] as const;
  jest.useFakeTimers({ doNotFake: [...real, 'setImmediate', 'clearImmediate'] });
}, 600_000);
afterAll(async () => {
  jest.useRealTimers();
  queryClient.clear();
  await table.close();
});

test("never sends a player's change for the next player", async () => {
  for (const method of ['error', 'warn'] as const) jest.spyOn(console, method).mockReturnValue();
  await render(<ExpoRoot context={routes} location="/" />);
  passOnboardingGate();
  const scenes = [...mapScenes(player), ...pressedScenes(player)].filter(
    ({ asks }) => asks && isChange(asks),
  );
  const sent: Record<string, string[]> = {};
  const check = async () => {
    const names = [...pending.keys()].join();
    const calledForNext = await handOver();
    if (calledForNext.length > 0) sent[names] = calledForNext;
  };
  for (const scene of scenes) {
    if (scene.state) await player.put(scene.state);
    await play(scene);
    if (pending.size > 0) await check();
  }
  await act(player.begin);
  isHolding = true;
  for (const ask of Object.values(unpressed)) ask().catch(() => {});
  await pass(1000);
  await check();
  // Must be last, because the server carries out the deletion.
  await play({ at: '/profile', keys: ['Delete account', 'Delete permanently'] });
  await check();

  expect(sent).toEqual({});
  // For a new change, add a scene that presses its button, or a line in `unpressed`.
  expect(changes.filter((name) => !tested.has(name))).toEqual([]);
}, 600_000);
