import { queryClient } from '@/api/queryClient';
import type { CallName } from '@/contract/calls';
import { DEV_FIND_FIXTURES, fixtureNamed } from '@/dev/cases/findFixtures';
import { subjectOf } from '@/session/accessToken';
import { useSession } from '@/session/sessionStore';
import { completeGoogleSignIn } from '@/signIn/googleSignInActions';
import { startGuestSession } from '@/signIn/guestSessionActions';
import { idToken, type TestServer } from '../../../server/testing/testServer';

export type Scene = {
  at: string;
  /**
   * Labels of the buttons to press, in order. "type " enters the text that follows into the text
   * field.
   */
  keys?: readonly (string | RegExp)[];
  /** The player's state, as the local server's test controls accept it. */
  state?: object;
  /** Signs a player in. Default: the player who has some of everything. */
  begin?: () => Promise<unknown>;
  /** The call that this scene tests. */
  asks?: CallName;
  /** Responses that replace those of the local server. */
  instead?: Partial<Record<CallName, unknown>>;
};

const home = 'lat=50.7252&lng=-2.9366';
const account = 'mary';

/** Creates a player who has some of everything. */
export async function seedPlayer(table: TestServer) {
  const signIn = async (name: string): Promise<string> => {
    const { body } = await table.call('POST', '/v1/auth/google', {
      body: { idToken: idToken(name) },
    });
    return body.accessToken;
  };
  const host = await table.call('GET', '/v1/me/invite', { token: await signIn('john') });
  const token = await signIn(account);
  const ask = async (path: string) => (await table.call('GET', path, { token })).body;
  const playerId = subjectOf(token);
  const put = async (state: object) => {
    const given = { body: { playerId, ...state } };
    const { status, body } = await table.call('POST', '/dev/player', given);
    if (status !== 200) throw new Error(`${JSON.stringify(state)}: ${JSON.stringify(body)}`);
    return body;
  };
  await ask(`/v1/map-points?${home}`);
  await put({ adminRangeM: null, spares: ['triceratops', 'smilodon'], fieldDays: 3, places: 5 });
  await put({ study: 'second', stones: ['home', 'walk', 'noRock'], everyLook: true, weekDays: 3 });
  await put({ walkTask: 'scan', walkBrought: 'everything', completedWhileAway: true });
  const { points } = await put({ showEveryPoint: true });
  const { tracks } = await ask('/v1/collection');
  const cardOf = (track: string): string =>
    tracks.find((one: { track: string }) => one.track === track).items[0].id;
  const phone = { token: 'phone', platform: 'android', locale: 'en', timezone: 'UTC' };
  const registration = { token, body: { ...phone, lowTide: true } };
  await table.call('POST', '/v1/me/push-token', registration);
  return {
    put,
    point: points.open as string,
    rock: cardOf('STRATUM'),
    place: cardOf('PLACE'),
    name: (await ask('/v1/me')).user.gameName.en as string,
    friendCode: host.body.codeDisplay as string,
    begin: async () => useSession.getState().setSession(token, 'account'),
    /** Values for the parameters of routes. A new route with a parameter needs a line here. */
    params: {
      '/card/[id]': async () => (await ask('/v1/collection')).tracks[0].items[0].id,
      '/study/[cardId]': async () => (await ask('/v1/me/pouch')).samples[0].cardId,
      '/stone/[id]': async () => (await ask('/v1/me/pouch')).stones[0].id,
      '/gift/in/[id]': async () => (await put({ present: { way: 'friend' } })).giftId,
      '/gift/[code]': async () => (await put({ present: { way: 'link' } })).code,
      '/g/[code]': async () => (await put({ present: { way: 'link' } })).code,
      '/i/[code]': async () => 'ABCDEF',
      '/trade-box/[id]': async () => {
        await put({ present: { way: 'trade' } });
        return (await ask('/v1/me/trades/incoming')).items[0].id;
      },
    } as Record<string, () => Promise<string>>,
  };
}

export type SeededPlayer = Awaited<ReturnType<typeof seedPlayer>>;

const asAccount = () => completeGoogleSignIn(idToken(account), queryClient).catch(() => {});
const asGuestThenAccount = () => startGuestSession().then(asAccount);

/** Buttons on the map, before anything opens automatically over it. */
export const mapScenes = ({ point }: SeededPlayer): Scene[] => [
  // The summary of the last walk opens automatically, and would cover the following scenes.
  { asks: 'POST /v1/walks/:walkId/seen', at: '/' },
  { asks: 'POST /v1/map/terrain-scan', at: '/?terrainScanToken=1' },
  {
    asks: 'GET /v1/map/foot-route',
    at: `/?focusPointId=${point}&focusToken=1`,
    keys: ['Show the walking route to the point'],
  },
  {
    asks: 'PUT /v1/me/where-to-look/target',
    at: '/collection',
    keys: ['Not met yet', 'Where it might be', 'Make it my goal'],
  },
  { asks: 'DELETE /v1/me/where-to-look/target', at: '/', keys: [/^Your goal/, 'Drop the goal'] },
  {
    asks: 'POST /v1/walk-task/replace',
    at: '/',
    keys: [/^Walk task/, 'Another task'],
    state: { kitDone: true, walkTask: 'scan' },
  },
  {
    asks: 'POST /v1/scan',
    at: '/',
    keys: ['SCAN', 'To the map'],
    state: { weekDays: 6 },
  },
  { asks: 'POST /v1/me/newbie-week/seen', at: '/newbie-week', keys: ['Next'] },
  {
    asks: 'POST /v1/walks/current/finish',
    at: '/',
    keys: ['Walk summary'],
    state: { walkedKm: 2 },
  },
];

const finds = ['emptyNearest', 'siteRead', 'partPlan', 'studyReady', 'rockCard'];

/**
 * Finds that scans on the local server do not produce. An incoming gift would cover the map's
 * button.
 */
export const findScenes = finds.map(
  (find): Scene => ({
    at: `/?find=${find}`,
    keys: ['SCAN', 'To the map'],
    asks: 'POST /v1/scan',
    state: { forgetPace: true, firstScanDone: false },
    instead: { 'POST /v1/scan': fixtureNamed(DEV_FIND_FIXTURES, find).result },
  }),
);

/** Further scenes, for runs that check every field. */
export const furtherScenes = ({ rock, place }: SeededPlayer): Scene[] => [
  { at: `/card/${rock}` },
  { at: `/card/${place}` },
  { at: '/collection', keys: ['Rocks', /, [1-9]\d* collected$/] },
  { at: '/collection', keys: ['Places'] },
];

/** Buttons on other screens, for calls that no screen sends automatically. */
export const pressedScenes = ({ friendCode, name }: SeededPlayer): Scene[] => [
  { asks: 'POST /v1/looks/wear', at: '/looks', keys: ['Chalk cliff, new'] },
  { asks: 'POST /v1/me/pouch/stones/:stoneId/open', at: '/stone/[id]', keys: ['Clean it'] },
  { asks: 'POST /v1/me/gifts', at: '/pouch', keys: ['Give, Smilodon', 'Gift with a link'] },
  {
    asks: 'POST /v1/me/gifts/:giftId/revoke',
    at: '/pouch',
    keys: [/^Gift waiting/, 'Take back'],
  },
  {
    asks: 'POST /v1/me/pouch/samples/:cardId/study',
    at: '/pouch',
    keys: ['Study: Smilodon', 'Study'],
  },
  { asks: 'POST /v1/me/trades/shelf', at: '/pouch', keys: ['Give, Triceratops', 'Trade'] },
  {
    asks: 'POST /v1/me/trades/shelf/:sampleId/take',
    at: '/pouch',
    keys: [/^On trade/, 'Take off the shelf'],
  },
  {
    asks: 'POST /v1/me/trades/shelf',
    at: '/pouch',
    keys: ['Give, Triceratops', 'Trade', 'On trade: 1', 'Close', 'Give, Triceratops', 'Trade'],
  },
  { asks: 'POST /v1/me/trades/shelf/take-all', at: '/trades', keys: [/^Shelf/, 'Take all'] },
  { asks: 'GET /v1/cards/:cardId', at: '/pouch', keys: [/^Triceratops: /] },
  { asks: 'PUT /v1/me/walk-call', at: '/profile', keys: ['Invite me for a walk'] },
  { asks: 'POST /v1/me/game-name', at: '/profile', keys: [name, /^[A-Z]\w+ [A-Z]\w+$/] },
  { asks: 'POST /v1/me/push-token/test', at: '/profile', keys: [/^Server test/] },
  {
    asks: 'POST /v1/me/invite/redeem',
    at: '/profile',
    keys: ['Friend code', `type ${friendCode}`, 'Done'],
  },
  { asks: 'GET /v1/place-here', at: '/profile', keys: ['How this works', 'Next'] },
  { asks: 'POST /v1/share', at: '/card/[id]', keys: ['Show a friend'] },
  { asks: 'POST /v1/gifts/:code/open', at: '/gift/[code]', keys: ['Open the box'] },
  { asks: 'POST /v1/me/gifts/in/:giftId/open', at: '/gift/in/[id]', keys: ['Open the box'] },
  {
    asks: 'POST /v1/me/friends/:friendId/remove',
    at: '/friends',
    keys: [/^(?!Back|Friends)/, 'Remove friend', 'Tap again to remove'],
  },
  { asks: 'POST /v1/me/trades', at: '/trades', keys: [/^You give/, 'Trade'] },
  { asks: 'POST /v1/gifts/:code/claim', at: '/g/[code]', begin: startGuestSession },
  { asks: 'POST /v1/auth/google/link', at: '/signed-in', begin: asGuestThenAccount },
  { asks: 'POST /v1/auth/google', at: '/signed-in', begin: asAccount },
];
