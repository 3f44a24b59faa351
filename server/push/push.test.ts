import { setTable, type Table } from '../testing/play.ts';

let table: Table;
beforeAll(async () => {
  table = await setTable({ administrators: true });
});
afterAll(() => table.close());

const registration = { platform: 'android', locale: 'en', timezone: 'Asia/Tokyo', lowTide: false };

/** A phone that is on: what has reached it so far. */
async function phoneOf(token: string) {
  const stream = await fetch(`${table.server.url}/dev/push?token=${token}`);
  const reader = stream.body!.pipeThrough(new TextDecoderStream()).getReader();
  let text = '';
  const read = async (): Promise<void> => {
    const { value, done } = await reader.read();
    text += value ?? '';
    if (!done) await read();
  };
  read().catch(() => {});
  return async () => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    return [...text.matchAll(/^data: (.*)$/gm)].map(([, data]) => JSON.parse(data ?? ''));
  };
}

test('a player is called once a day, at the chosen hour of the phone, and not after the switch is off', async () => {
  const player = await table.guest();
  await player.call('POST', '/v1/me/push-token', { ...registration, token: 'tokyo' });
  await player.call('PUT', '/v1/me/walk-call', { enabled: true, hour: 19 });
  const arrived = await phoneOf('tokyo');
  const { now } = (await table.call('GET', '/dev/world')).body;
  const hourThere = (new Date(now).getUTCHours() + 9) % 24;
  const wait = (hours: number) => table.call('POST', '/dev/clock', { body: { hours } });

  // To the hour before, then into it.
  await wait((18 - hourThere + 24) % 24);
  const before = (await arrived()).length;
  await wait(1);
  expect(await arrived()).toHaveLength(before + 1);
  expect((await arrived()).at(-1)).toMatchObject({ data: { kind: 'walkCall' } });
  await wait(2);
  expect(await arrived()).toHaveLength(before + 1);

  await player.call('PUT', '/v1/me/walk-call', { enabled: false });
  await wait(24);
  expect(await arrived()).toHaveLength(before + 1);
});

test('the test of an administrator arrives, also on a phone that was off', async () => {
  const player = await table.guest();
  const ask = () => player.call('POST', '/v1/me/push-token/test', { delaySec: 0 });
  expect((await ask()).body.error).toBe('NO_DEVICES');
  await player.call('POST', '/v1/me/push-token', { ...registration, token: 'off' });
  expect((await ask()).body).toEqual({ delivered: 1 });
  expect(await (await phoneOf('off'))()).toHaveLength(1);
});
