import type { PushRegistration } from '../../src/contract/profile.ts';
import { type Guest, startTestServer, type TestServer } from '../testing/testServer.ts';

let table: TestServer;
beforeAll(async () => {
  table = await startTestServer({ administrators: true });
  // At half past, so that no hour begins between two steps.
  await wait(((90 - new Date().getUTCMinutes()) % 60) / 60);
});
afterAll(() => table.close());

const wait = (hours: number) => table.call('POST', '/dev/clock', { body: { hours } });

/** A time zone in which it is `hour` o'clock now. */
async function zoneWhereItIs(hour: number): Promise<string> {
  const { now } = (await table.call('GET', '/dev/world')).body;
  const ahead = (hour - new Date(now).getUTCHours() + 36) % 24;
  return `Etc/GMT${ahead >= 12 ? '-' : '+'}${Math.abs(ahead - 12)}`;
}

let phones = 0;

/** Registers a connected phone. Returns a function that reads all notifications so far. */
async function phoneOf(player: Guest, registration: Partial<PushRegistration> = {}) {
  phones += 1;
  const token = `phone-${phones}`;
  const usual = { platform: 'android', locale: 'en', timezone: 'UTC', lowTide: false };
  await player.call('GET', '/v1/me');
  await player.call('POST', '/v1/me/push-token', { ...usual, token, ...registration });
  return listenAs(token);
}

async function listenAs(token: string) {
  const stream = await fetch(`${table.server.url}/dev/push?token=${token}`);
  const reader = stream.body!.pipeThrough(new TextDecoderStream()).getReader();
  let text = '';
  const read = async (): Promise<void> => {
    const { value, done } = await reader.read();
    text += value ?? '';
    if (!done) await read();
  };
  read().catch(() => {});
  const messages = () =>
    [...text.matchAll(/^data: (.*)\n\n/gm)].map(([, data]) => JSON.parse(data ?? ''));
  // Notifications arrive in order. Once this one is there, all earlier ones are too.
  const last = 'tradeReceived';
  let asked = 0;
  return async () => {
    asked += 1;
    await table.call('POST', '/dev/push', { body: { kind: last, token } });
    while (kinds(messages()).filter((kind) => kind === last).length < asked) {
      await new Promise((resolve) => setTimeout(resolve, 1));
    }
    return messages().filter(({ data }) => data.kind !== last);
  };
}

const kinds = (messages: { data: { kind: string } }[]) => messages.map(({ data }) => data.kind);

test('the walk call arrives once a day at the chosen hour, and stops when it is switched off', async () => {
  const player = await table.guest();
  await player.call('PUT', '/v1/me/walk-call', { enabled: true, hour: 19 });
  const arrived = await phoneOf(player, { timezone: await zoneWhereItIs(17) });
  await wait(1);
  expect(await arrived()).toHaveLength(0);
  await wait(1);
  expect(kinds(await arrived())).toEqual(['walkCall']);
  await wait(2);
  expect(await arrived()).toHaveLength(1);

  await player.call('PUT', '/v1/me/walk-call', { enabled: false });
  await wait(24);
  expect(await arrived()).toHaveLength(1);
});

test('a later hour picked after the walk call brings no second one on the same day', async () => {
  const player = await table.guest();
  await player.call('PUT', '/v1/me/walk-call', { enabled: true, hour: 17 });
  const arrived = await phoneOf(player, { timezone: await zoneWhereItIs(16) });
  await wait(1);
  await player.call('PUT', '/v1/me/walk-call', { enabled: true, hour: 19 });
  await wait(2);
  expect(kinds(await arrived())).toEqual(['walkCall']);
});

test('a walk call that the server could send only after midnight does not replace the next one', async () => {
  const player = await table.guest();
  await player.call('PUT', '/v1/me/walk-call', { enabled: true, hour: 17 });
  const arrived = await phoneOf(player, { timezone: await zoneWhereItIs(16) });
  await wait(9);
  await wait(16);
  expect(kinds(await arrived())).toEqual(['walkCall', 'walkCall']);
});

const beach = { lat: 50.7252, lng: -2.9366 };
const lookAround = (player: Guest) =>
  player.call('GET', `/v1/map-points?lat=${beach.lat}&lng=${beach.lng}`);

test("a revived point nearby is reported once, by day and in the phone's language", async () => {
  const player = await table.guest();
  const arrived = await phoneOf(player, { timezone: await zoneWhereItIs(22), locale: 'ru' });
  await lookAround(player);
  const { points } = (await table.call('POST', '/dev/player', { body: { showEveryPoint: true } }))
    .body;
  await wait(9);
  expect(await arrived()).toHaveLength(0);
  await wait(1);
  const [message] = await arrived();
  expect(message).toMatchObject({
    title: 'Точка проснулась после дождя',
    data: { kind: 'washout', pointId: points.rain },
  });
  // The point revived by frost is old news by the next day.
  await wait(24);
  expect(await arrived()).toHaveLength(1);
});

test.each([
  ['enabled arrive', true, ['lowTide']],
  ['disabled do not arrive', false, []],
])('low tide notifications that are %s', async (_, lowTide, expected) => {
  const player = await table.guest();
  const arrived = await phoneOf(player, { timezone: await zoneWhereItIs(21), lowTide });
  const { items } = (await lookAround(player)).body;
  await wait(24);
  const messages = await arrived();
  expect(kinds(messages)).toEqual(expected);
  const shores = items.filter(({ reading }: { reading: { tidal: boolean } }) => reading.tidal);
  for (const { data } of messages) {
    expect(shores.map(({ id }: { id: string }) => id)).toContain(data.pointId);
  }
});

test('an unopened home stone is reported once', async () => {
  const player = await table.guest();
  const arrived = await phoneOf(player, { timezone: await zoneWhereItIs(12) });
  await wait(47);
  expect(await arrived()).toHaveLength(0);
  await wait(24);
  await wait(24);
  expect(kinds(await arrived())).toEqual(['homeCall']);
});

test("an administrator's test notification arrives, even on a phone that was offline", async () => {
  const player = await table.guest();
  const ask = () => player.call('POST', '/v1/me/push-token/test', { delaySec: 0 });
  expect((await ask()).body.error).toBe('NO_DEVICES');
  await phoneOf(player, { token: 'off' });
  expect((await ask()).body).toEqual({ delivered: 1 });
  expect(await (await listenAs('off'))()).toHaveLength(1);
});
