import { randomUUID } from 'node:crypto';
import {
  type Guest,
  idToken,
  type Reply,
  startTestServer,
  type TestServer,
} from '../testing/testServer.ts';

const home = { lat: 50.7252, lng: -2.9366 };
let table: TestServer;
beforeAll(async () => {
  table = await startTestServer();
});
afterAll(() => table.close());

type Friend = { id: string; call: Guest['call'] };

/** Consecutive accounts need different first finds. */
const firstFinds = ['triceratops', 'smilodon', 'tyrannosaurus', 'iguanodon'];
let accounts = 0;

/** A signed-in player with a first card. */
async function account(name: string, phone: string = randomUUID()): Promise<Friend> {
  const guest = await table.guest();
  const signIn = await guest.call('POST', '/v1/auth/google/link', {
    idToken: idToken(`${name}-${randomUUID()}`),
  });
  const token: string = signIn.body.accessToken;
  const headers = { 'x-device-key': phone };
  const call: Guest['call'] = (method, path, body) =>
    table.call(method, path, { token, body, headers });
  const { id } = (await call('GET', '/v1/me')).body.user;
  const taxonId = firstFinds[accounts++ % firstFinds.length];
  await table.call('POST', '/dev/next-find', { body: { taxonId, whole: true } });
  await call('POST', '/v1/scan', { ...home, idempotencyKey: `first-${id}` });
  return { id, call };
}

const control = (playerId: string, state: object) =>
  table.call('POST', '/dev/player', { body: { playerId, ...state } }).then(({ body }) => body);

type Sample = { sampleId: string };
type Stack = { cardId: string; samples: Sample[] };
async function sparesOf({ call }: Friend): Promise<Stack[]> {
  const { samples } = (await call('GET', '/v1/me/pouch')).body;
  const stacks = samples.filter(({ count }: { count: number }) => count > 0);
  return Promise.all(
    stacks.map(async ({ cardId }: { cardId: string }) => {
      const { body } = await call('GET', `/v1/me/gifts/stacks/${cardId}`);
      return body;
    }),
  );
}

const outcome = ({ status, body }: Reply) => (status === 200 ? 'done' : body.error);

test('a link gift can be opened once, by the first player to do so, and makes them friends', async () => {
  const [giver, friend, stranger] = [
    await account('ann'),
    await account('bo'),
    await account('cy'),
  ];
  const { code } = await control(friend.id, { present: { way: 'link', taxonId: 'mammuthus' } });
  expect((await friend.call('GET', `/v1/gifts/${code.toLowerCase()}`)).body.state).toBe('waiting');
  const opened = await friend.call('POST', `/v1/gifts/${code}/open`, {});
  expect(opened.body).toMatchObject({ state: 'opened', replayed: false, outcome: 'newCard' });
  const again = await friend.call('POST', `/v1/gifts/${code}/open`, {});
  expect(again.body).toEqual({ ...opened.body, replayed: true });
  expect(outcome(await stranger.call('POST', `/v1/gifts/${code}/open`, {}))).toBe('GIFT_TAKEN');
  expect((await friend.call('GET', '/v1/me/friends')).body.friends).toHaveLength(1);

  await control(giver.id, { study: 'second' });
  const [stack] = await sparesOf(giver);
  const [first, second] = stack!.samples;
  const sent = await giver.call('POST', '/v1/me/gifts', { sampleId: first!.sampleId });
  const repeated = await giver.call('POST', '/v1/me/gifts', { sampleId: first!.sampleId });
  expect(repeated.body).toEqual({ gift: sent.body.gift, replayed: true });
  const own = await giver.call('POST', `/v1/gifts/${sent.body.gift.code}/open`, {});
  expect(outcome(own)).toBe('GIFT_OWN');
  const toStranger = { sampleId: second!.sampleId, friendId: stranger.id };
  expect(outcome(await giver.call('POST', '/v1/me/gifts', toStranger))).toBe('GIFT_NOT_FRIEND');

  await giver.call('POST', `/v1/me/gifts/${sent.body.gift.id}/revoke`);
  await giver.call('POST', `/v1/me/gifts/${sent.body.gift.id}/revoke`);
  const gone = await stranger.call('POST', `/v1/gifts/${sent.body.gift.code}/open`, {});
  expect(outcome(gone)).toBe('GIFT_GONE');
  const [same] = await sparesOf(giver);
  expect(same!.samples).toHaveLength(stack!.samples.length);
});

test('the pouch leads to the trades from the first spare on, also while it waits as a gift', async () => {
  const player = await account('abe');
  const leadsToTrades = async () => 'trade' in (await player.call('GET', '/v1/me/pouch')).body;
  expect(await leadsToTrades()).toBe(false);
  await control(player.id, { spares: ['mammuthus'] });
  const [stack] = await sparesOf(player);
  await player.call('POST', '/v1/me/gifts', { sampleId: stack!.samples[0]!.sampleId });
  expect(await leadsToTrades()).toBe(true);
});

test('a spare reveals only the name of the place and the month of its find', async () => {
  const [giver, friend] = [await account('una'), await account('vic')];
  const vienna = { lat: 48.2082, lng: 16.3738 };
  const scan = async (player: Friend, at: typeof vienna, kind: string) => {
    const path = `/v1/map-points?lat=${at.lat}&lng=${at.lng}`;
    const { point } = (await player.call('GET', path)).body.nearestUnread;
    const { id: mapPointId, lat, lng } = point;
    await table.call('POST', '/dev/next-find', { body: { taxonId: 'ginkgo', whole: true, kind } });
    const request = { mapPointId, lat, lng, idempotencyKey: randomUUID() };
    return (await player.call('POST', '/v1/scan', request)).body.card;
  };
  const give = async (kind: string) => {
    await table.call('POST', '/dev/clock', { body: { hours: 24 } });
    const { sample, lastFoundAt } = await scan(giver, vienna, kind);
    const { gift } = (await giver.call('POST', '/v1/me/gifts', pick(sample))).body;
    const opened = (await friend.call('POST', `/v1/gifts/${gift.code}/open`, {})).body;
    const month = lastFoundAt.slice(0, 7);
    expect(opened.origin).toMatchObject({ month, place: { name: expect.any(String) } });
    return (await friend.call('GET', `/v1/cards/${opened.card.id}`)).body;
  };
  await table.call('POST', '/dev/clock', { body: { hours: 24 } });
  await scan(giver, vienna, 'INFERRED');
  const nowhere = { firstLat: null, firstLng: null, nearLayer: null };
  expect(await give('INFERRED')).toMatchObject(nowhere);

  // From here on, the card has the player's own find, even after it turns gold.
  const { firstLat, firstLng, firstFoundAt, ...found } = await scan(friend, home, 'INFERRED');
  expect(found).toMatchObject({ gift: null, lastFoundAt: firstFoundAt });
  expect(firstLat).toBeCloseTo(home.lat, 1);
  const golden = { kind: 'CONFIRMED', firstLat, firstLng, firstFoundAt };
  expect(await give('CONFIRMED')).toMatchObject(golden);
});

test("a gift stays reserved, cannot be opened on the giver's phone, and counts towards the daily limit", async () => {
  const giver = await account('dee', 'phone-of-two');
  const neighbour = await account('eve', 'phone-of-two');
  const friend = await account('fay');
  await control(giver.id, { study: 'second' });
  const [stack] = await sparesOf(giver);
  const { gift } = (await giver.call('POST', '/v1/me/gifts', pick(stack!.samples[0]))).body;
  expect(outcome(await neighbour.call('POST', `/v1/gifts/${gift.code}/open`, {}))).toBe(
    'GIFT_SAME_DEVICE',
  );
  const claimed = await friend.call('POST', `/v1/gifts/${gift.code}/claim`, {});
  expect(claimed.body.gift.state).toBe('boundToYou');
  expect(outcome(await neighbour.call('GET', `/v1/me/gifts/in/${gift.id}`))).toBe('GIFT_NOT_FOUND');

  for (const taxonId of ['mammuthus', 'diplodocus', 'pteranodon']) {
    const { giftId } = await control(friend.id, { present: { way: 'friend', taxonId } });
    await friend.call('POST', `/v1/me/gifts/in/${giftId}/open`, {});
  }
  const early = await friend.call('POST', `/v1/gifts/${gift.code}/open`, {});
  expect(early.body).toMatchObject({ state: 'tomorrow', gift: { state: 'boundToYou' } });
  const mine = async () => (await friend.call('GET', '/v1/me/gifts')).body.incoming;
  expect(await mine()).toMatchObject([{ id: gift.id, readyNow: false }]);
  await table.call('POST', '/dev/clock', { body: { hours: 24 } });
  expect(await mine()).toMatchObject([{ id: gift.id, readyNow: true }]);
  expect((await friend.call('POST', `/v1/gifts/${gift.code}/open`, {})).body.state).toBe('opened');
  const [heard] = (await giver.call('GET', '/v1/me/gifts')).body.opened;
  expect(heard).toMatchObject({ id: gift.id, friend: { id: friend.id } });
});

test('a repeated trade happens once, and gives each player a creature that they lacked', async () => {
  const [ann, bo] = [await account('ann'), await account('bo')];
  await control(ann.id, { present: { way: 'friend', taxonId: 'mammuthus' } });
  const [gift] = (await ann.call('GET', '/v1/me/gifts')).body.incoming;
  await ann.call('POST', `/v1/me/gifts/in/${gift.id}/open`, {});
  await control(ann.id, { study: 'second', fieldDays: 2 });
  const [early] = await sparesOf(ann);
  const refused = await ann.call('POST', '/v1/me/trades/shelf', {
    cardId: early!.cardId,
  });
  expect(refused.body).toMatchObject({ error: 'TRADE_TOO_EARLY', daysLeft: 1 });
  await control(ann.id, { fieldDays: 3 });
  await control(bo.id, { study: 'second', fieldDays: 3 });
  for (const { cardId } of await sparesOf(ann)) {
    await ann.call('POST', '/v1/me/trades/shelf', { cardId });
    expect(outcome(await ann.call('POST', '/v1/me/trades/shelf', { cardId }))).toBe('done');
  }
  const { pairs, blocked } = (await bo.call('GET', '/v1/me/trades')).body;
  expect(blocked).toBeNull();
  const [pair] = pairs;
  const trade = {
    partnerSampleId: pair.partnerSampleId,
    cardId: pair.mine.cardId,
    idempotencyKey: 'trade-abc-12345678901234',
  };
  const [made, repeated] = await Promise.all([
    bo.call('POST', '/v1/me/trades', trade),
    bo.call('POST', '/v1/me/trades', trade),
  ]);
  expect([made!.body.replayed, repeated!.body.replayed].sort()).toEqual([false, true]);
  expect(repeated!.body.box).toEqual(made!.body.box);
  expect(made!.body.box).toMatchObject({ outcome: 'newCard', genus: pair.theirs.genus });
  const other = { ...trade, idempotencyKey: 'trade-abd-12345678901234' };
  expect(outcome(await bo.call('POST', '/v1/me/trades', other))).toBe('TRADE_PAIR_TAKEN');

  const incoming = async (player: typeof ann) =>
    (await player.call('GET', '/v1/me/trades/incoming')).body.items;
  const [box] = await incoming(ann);
  expect(box).toMatchObject({ genus: pair.mine.genus, gave: { name: pair.theirs.genus.name } });
  // Each player's box stays until it was opened, on any phone.
  expect(await incoming(bo)).toEqual([made!.body.box]);
  await ann.call('POST', `/v1/me/trades/${box.id}/seen`);
  await bo.call('POST', `/v1/me/trades/${made!.body.box.id}/seen`);
  expect([await incoming(ann), await incoming(bo)]).toEqual([[], []]);
});

/** Two players, each with a spare on the shelf that the other lacks. */
async function neighbours() {
  const players = [await account('nan'), await account('oki')] as const;
  for (const { id } of players) await control(id, { study: 'second', fieldDays: 3 });
  const [nan, oki] = await Promise.all(
    players.map(async (player) => {
      const [{ samples }] = (await sparesOf(player)) as [Stack];
      const [shelved, another] = samples.map(({ sampleId }) => sampleId);
      await player.call('POST', '/v1/me/trades/shelf', { sampleId: shelved });
      return { ...player, shelved, another };
    }),
  );
  return [nan!, oki!] as const;
}
type Neighbour = Awaited<ReturnType<typeof neighbours>>[number];

const swap = (one: Neighbour, other: Neighbour, sampleId = one.shelved) =>
  one.call('POST', '/v1/me/trades', {
    partnerSampleId: other.shelved,
    sampleId,
    idempotencyKey: `trade-abc-${randomUUID().replaceAll('-', '').slice(0, 14)}`,
  });
const takeOff = ({ call, shelved }: Neighbour) =>
  call('POST', `/v1/me/trades/shelf/${shelved}/take`);

test.each<[string, ((one: Neighbour, other: Neighbour) => Promise<Reply>)[], string]>([
  [
    'both press for the same two spares',
    [(one, other) => swap(one, other), (one, other) => swap(other, one)],
    'SAMPLE_TRADED',
  ],
  [
    'both press, and the second would have given another spare',
    [(one, other) => swap(one, other), (one, other) => swap(other, one, other.another)],
    'SAMPLE_TRADED',
  ],
  [
    'one trades for a spare, and the other wants to take it off the shelf',
    [(one, other) => swap(one, other), (_, other) => takeOff(other)],
    'SAMPLE_TRADED',
  ],
  [
    'one takes a spare off the shelf, and the other wants to trade for it',
    [(one) => takeOff(one), (one, other) => swap(other, one)],
    'TRADE_PAIR_TAKEN',
  ],
])(
  '%s: each spare has one owner, and both players get the correct result',
  async (_, [first, second], told) => {
    const [one, other] = await neighbours();
    const cards = async () =>
      (await other.call('GET', '/v1/me')).body.progress.collection.totals.cards;
    const [cardsBefore, sparesBefore] = [await cards(), await allSpares([one, other])];
    expect(outcome(await first!(one, other))).toBe('done');
    const refused = await second!(one, other);
    expect(outcome(refused)).toBe(told);

    const made = told === 'SAMPLE_TRADED' ? 1 : 0;
    const { items } = (await other.call('GET', '/v1/me/trades/incoming')).body;
    expect(items.map(({ id }: { id: string }) => id)).toEqual(made ? [refused.body.tradeId] : []);
    // The exact time of the other player's trade is secret.
    for (const { createdAt } of items) expect(createdAt).toMatch(/T\d\d:00:00/);
    expect(await cards()).toBe(cardsBefore + made);
    expect(await allSpares([one, other])).toHaveLength(sparesBefore.length - 2 * made);
  },
);

test('a player who may not trade yet cannot do so from an outdated screen', async () => {
  const [one, other] = await neighbours();
  await control(one.id, { fieldDays: 2 });
  expect(outcome(await swap(one, other))).toBe('TRADE_TOO_EARLY');
});

type Sent = { id: string; code: string | null; sampleId: string };
type Act = (giver: Friend, friend: Friend, gift: Sent) => Promise<Reply>;
const open: Act = (_, { call }, { id, code }) =>
  call('POST', code ? `/v1/gifts/${code}/open` : `/v1/me/gifts/in/${id}/open`, {});
const claim: Act = (_, { call }, { code }) => call('POST', `/v1/gifts/${code}/claim`, {});
const takeBack: Act = ({ call }, _, { id }) => call('POST', `/v1/me/gifts/${id}/revoke`);
const giverParts: Act = ({ call }, { id }) => call('POST', `/v1/me/friends/${id}/remove`);
const friendParts: Act = ({ id }, { call }) => call('POST', `/v1/me/friends/${id}/remove`);

test.each<[string, Act, Act, string, 'giver' | 'friend', 'link'?]>([
  ['is opened, then taken back', open, takeBack, 'GIFT_ALREADY_OPENED', 'friend'],
  ['is taken back, then opened', takeBack, open, 'GIFT_GONE', 'giver'],
  ['by link is opened, then taken back', open, takeBack, 'GIFT_ALREADY_OPENED', 'friend', 'link'],
  ['by link is reserved for a friend, then taken back', claim, takeBack, 'done', 'giver', 'link'],
  [
    'by link is taken back, then reserved for a friend',
    takeBack,
    claim,
    'GIFT_GONE',
    'giver',
    'link',
  ],
  [
    'by link is opened, though its giver had ended the friendship',
    giverParts,
    open,
    'done',
    'friend',
    'link',
  ],
  ['is opened, then its giver ends the friendship', open, giverParts, 'done', 'friend'],
  ['is opened after its giver has ended the friendship', giverParts, open, 'GIFT_GONE', 'giver'],
  ['is opened by a friend who had ended the friendship', friendParts, open, 'done', 'friend'],
  ['is taken back after its receiver ended the friendship', friendParts, takeBack, 'done', 'giver'],
  [
    'is returned because its giver ended the friendship, then taken back',
    giverParts,
    takeBack,
    'done',
    'giver',
  ],
])(
  'a pending gift %s: one player has the spare, and both get the correct result',
  async (...row) => {
    const [, first, second, told, owner, way] = row;
    const [giver, friend] = [await account('pam'), await account('quy')];
    await control(giver.id, { study: 'second' });
    const [{ samples }] = (await sparesOf(giver)) as [Stack];
    const give = async (sample: Sample | undefined, friendId?: string): Promise<Sent> =>
      (await giver.call('POST', '/v1/me/gifts', { ...pick(sample), friendId })).body.gift;
    await open(giver, friend, await give(samples[0]));
    await giver.call('POST', '/v1/me/gifts/opened/seen', {});
    const gift = await give(samples[1], way ? undefined : friend.id);
    const { id, sampleId } = gift;

    expect(outcome(await first(giver, friend, gift))).toBe('done');
    expect(outcome(await second(giver, friend, gift))).toBe(told);

    const isOpened = owner === 'friend';
    const { spares } = (await table.call('GET', '/dev/spares')).body;
    expect(spares.filter((spare: { id: string }) => spare.id === sampleId)).toEqual([
      { id: sampleId, playerId: (isOpened ? friend : giver).id, place: 'pouch' },
    ]);
    const [mine, theirs] = await Promise.all(
      [giver, friend].map(async ({ call }) => ({
        gifts: (await call('GET', '/v1/me/gifts')).body,
        friends: (await call('GET', '/v1/me/friends')).body.friends,
      })),
    );
    expect([mine!.gifts.pending, theirs!.gifts.incoming]).toEqual([[], []]);
    // A pending gift does not restore a friendship.
    const haveParted = [first, second].some((act) => act === giverParts || act === friendParts);
    expect([mine!.friends.length, theirs!.friends.length]).toEqual(haveParted ? [0, 0] : [1, 1]);
    // Without the friendship, the notice must not link to the friend's page.
    const news = { id, friend: { id: mine!.friends[0]?.id ?? null } };
    expect(mine!.gifts.opened).toMatchObject(isOpened ? [news] : []);
  },
);

test("a gift shows the giver's current name, and none after the giver was deleted", async () => {
  const [giver, friend] = [await account('gus'), await account('hal')];
  await control(giver.id, { study: 'second' });
  const [first, second] = await sparesOf(giver);
  const send = async (stack: typeof first) =>
    (await giver.call('POST', '/v1/me/gifts', pick(stack!.samples[0]))).body.gift;
  const { card } = (await friend.call('POST', `/v1/gifts/${(await send(first)).code}/open`, {}))
    .body;
  const given = async () => (await friend.call('GET', `/v1/cards/${card.id}`)).body.gift;
  await giver.call('POST', '/v1/me/game-name', { adj: 'amber', noun: 'heron' });
  expect(await given()).toEqual({ from: 'Amber Heron' });

  const stranger = await account('ivy');
  await stranger.call('POST', `/v1/gifts/${(await send(second)).code}/claim`, {});
  await stranger.call('DELETE', '/v1/me');
  const back = (await sparesOf(giver)).find(({ cardId }) => cardId === second!.cardId);
  expect(back!.samples).toHaveLength(second!.samples.length);

  await giver.call('DELETE', '/v1/me');
  expect(await given()).toEqual({ from: null });
  expect((await friend.call('GET', '/v1/me/friends')).body.friends).toEqual([]);
});

test('random gifts, trades, returns and repeated requests never duplicate or lose a spare', async () => {
  const first = await account('ida');
  const players = [first, await account('jan'), await account('kim')];
  for (const player of players) {
    await control(player.id, { study: 'third' });
    for (const other of players) {
      if (other === player) continue;
      const { samples } = (await sparesOf(player))[0]!;
      const { gift } = (await player.call('POST', '/v1/me/gifts', pick(samples[0]))).body;
      await other.call('POST', `/v1/gifts/${gift.code}/open`, {});
    }
  }
  const before = await allSpares(players);
  let seed = 7;
  const chance = (most: number) => {
    seed = (seed * 16807) % 2147483647;
    return seed % most;
  };
  let cards = 0;
  const knownGifts: string[] = [];
  for (let step = 0; step < 150; step += 1) {
    const player = players[chance(players.length)]!;
    const friend = players[chance(players.length)]!;
    const stacks = await sparesOf(player);
    const sample = stacks[chance(stacks.length || 1)]?.samples[0];
    const { pending, incoming } = (await player.call('GET', '/v1/me/gifts')).body;
    const acts: (() => Promise<Reply>)[] = [
      () => player.call('POST', '/v1/me/gifts', { ...pick(sample), friendId: friend.id }),
      () => player.call('POST', '/v1/me/trades/shelf', pick(sample)),
      () => player.call('POST', '/v1/me/trades/shelf/take-all'),
      () => player.call('POST', `/v1/me/gifts/${pending[0]?.id ?? 'none'}/revoke`),
      () => player.call('POST', `/v1/me/gifts/in/${incoming[0]?.id ?? 'none'}/open`, {}),
      () => first.call('POST', `/v1/me/friends/${friend.id}/remove`),
    ];
    const act = acts[chance(acts.length)]!;
    const replies = await Promise.all(Array.from({ length: 1 + chance(3) }, act));
    for (const { status, body } of replies) {
      expect(status).toBeLessThan(500);
      const isNew = body.state === 'opened' && !body.replayed && !knownGifts.includes(body.gift.id);
      if (!isNew) continue;
      knownGifts.push(body.gift.id);
      if (body.outcome === 'newCard' || body.outcome === 'gold') cards += 1;
    }
    if (step % 40 === 39) await table.call('POST', '/dev/clock', { body: { hours: 24 } });
  }
  const after = await allSpares(players);
  expect(new Set(after).size).toBe(after.length);
  expect(after.length + cards).toBe(before.length);
});

const pick = (sample: Sample | undefined) => ({ sampleId: sample?.sampleId ?? 'none' });

/** The ids of all spares in pouches, gifts and on shelves. */
async function allSpares(players: Friend[]): Promise<string[]> {
  const places = await Promise.all(
    players.map(async (player) => {
      const { pending } = (await player.call('GET', '/v1/me/gifts')).body;
      const { items } = (await player.call('GET', '/v1/me/trades/shelf')).body;
      const pouch = (await sparesOf(player)).flatMap(({ samples }) => samples);
      return [...pouch, ...pending, ...items].map(({ sampleId }: Sample) => sampleId);
    }),
  );
  return places.flat();
}

/** A new guest on a phone of their own, who can sign in later. */
async function newcomer(phone: string = randomUUID()) {
  const { token: guestToken } = await table.guest();
  let token = guestToken;
  const call: Guest['call'] = (method, path, body) =>
    table.call(method, path, { token, body, headers: { 'x-device-key': phone } });
  return {
    call,
    redeem: (code: string) => call('POST', '/v1/me/invite/redeem', { code }),
    findCard: () => call('POST', '/v1/scan', { ...home, idempotencyKey: `first-${phone}` }),
    signIn: async (sub: string = randomUUID()) => {
      const { body } = await call('POST', '/v1/auth/google/link', { idToken: idToken(sub) });
      token = body.accessToken;
    },
  };
}

test('a link that the giver has opened as a guest can still be used by a friend', async () => {
  const known = randomUUID();
  const giver = await newcomer();
  await giver.findCard();
  await giver.signIn(known);
  const { id } = (await giver.call('GET', '/v1/me')).body.user;
  await control(id, { study: 'second' });
  const [stack] = await sparesOf({ id, call: giver.call });
  const { code } = (await giver.call('POST', '/v1/me/gifts', pick(stack!.samples[0]))).body.gift;
  const elsewhere = await newcomer();
  await elsewhere.call('POST', `/v1/gifts/${code}/claim`, {});
  await elsewhere.signIn(known);
  expect((await elsewhere.call('GET', `/v1/gifts/${code}`)).body.state).toBe('own');
  const friend = await account('ray');
  expect(outcome(await friend.call('POST', `/v1/gifts/${code}/open`, {}))).toBe('done');
});

test('a gift that a guest has reserved stays reserved after a merge into an existing account', async () => {
  const giver = await account('sue');
  await control(giver.id, { study: 'second' });
  const [stack] = await sparesOf(giver);
  const { code } = (await giver.call('POST', '/v1/me/gifts', pick(stack!.samples[0]))).body.gift;
  const known = randomUUID();
  await (await newcomer()).signIn(known);
  const guest = await newcomer();
  await guest.call('POST', `/v1/gifts/${code}/claim`, {});
  await guest.signIn(known);
  expect((await guest.call('GET', `/v1/gifts/${code}`)).body.state).toBe('boundToYou');
});

async function inviteCode({ call }: Pick<Guest, 'call'>): Promise<string> {
  const { codeDisplay } = (await call('GET', '/v1/me/invite')).body;
  return codeDisplay.replace('-', '');
}

/** Opens all gifts from invitations, and returns whose look each contained. */
async function lookIntoGifts({ call }: Pick<Guest, 'call'>): Promise<string[]> {
  const waiting = async () => (await call('GET', '/v1/me')).body.invite.gifts;
  const gifts = await waiting();
  for (const { id } of gifts) {
    await Promise.all([1, 2].map(() => call('POST', `/v1/me/invite/gifts/${id}/shown`)));
  }
  expect(await waiting()).toEqual([]);
  const { looks } = (await call('GET', '/v1/looks')).body;
  const isMine = (id: string) =>
    looks.some((look: { id: string; owned: boolean }) => look.id === id && look.owned);
  return gifts.map(({ role, look }: { role: string; look: { id: string } }) =>
    isMine(look.id) ? role : 'none',
  );
}

const orders = ['redeem findCard signIn', 'redeem signIn findCard', 'findCard redeem signIn'];
orders.push('findCard signIn redeem', 'signIn redeem findCard', 'signIn findCard redeem');

test.each(orders)('an invitation gives each side one look: %s', async (order) => {
  const host = await account('lea');
  const code = await inviteCode(host);
  const friend = await newcomer();
  for (const step of order.split(' ') as ('redeem' | 'findCard' | 'signIn')[]) {
    if (step === 'signIn') await friend.signIn();
    // Send it twice, as after a lost response.
    else for (const _ of [1, 2]) expect((await friend[step](code)).status).toBe(200);
  }
  expect(await lookIntoGifts(friend)).toEqual(['friend']);
  for (const [other, told] of [
    [await inviteCode(await account('max')), 'INVITE_ALREADY_REDEEMED'],
    [await inviteCode(friend), 'INVITE_OWN_CODE'],
    ['AAAAAA', 'INVITE_CODE_NOT_FOUND'],
  ] as const) {
    expect(outcome(await friend.redeem(other))).toBe(told);
  }
  const { friends } = (await host.call('GET', '/v1/me/friends')).body;
  expect(friends).toHaveLength(1);
  expect(await lookIntoGifts(host)).toEqual(['host']);
});

test('a host gets a look for the first friend only, and is not notified of later ones', async () => {
  const host = await account('nan');
  const code = await inviteCode(host);
  const told = [];
  for (const _ of [1, 2]) {
    const friend = await newcomer();
    await friend.redeem(code);
    const { gift } = (await friend.findCard()).body.invite;
    told.push([gift.hostGotLook, await lookIntoGifts(host)]);
  }
  expect(told).toEqual([
    [true, ['host']],
    [false, []],
  ]);
});

test('an invitation is valid for one phone, one player and one week', async () => {
  const host = await account('lea');
  const code = await inviteCode(host);
  const phone = randomUUID();
  expect(outcome(await host.call('POST', '/v1/me/invite/redeem', { code }))).toBe(
    'INVITE_OWN_CODE',
  );
  const friend = await newcomer(phone);
  await friend.redeem(code);
  const others = [await inviteCode(await account('max')), await inviteCode(host)] as const;
  // The first gift has not been given yet, so the code can still be changed.
  for (const other of others) expect(outcome(await friend.redeem(other))).toBe('done');
  const neighbour = await newcomer(phone);
  expect(outcome(await neighbour.redeem(code))).toBe('INVITE_DEVICE_ALREADY_GIFTED');

  // An invitation without a gift ends when the guest signs in to an existing account. The phone can
  // then be used for another.
  const known = randomUUID();
  await (await newcomer()).signIn(known);
  await friend.signIn(known);
  expect((await friend.call('GET', '/v1/me')).body.invite.invitedBy).toBeNull();
  expect(outcome(await neighbour.redeem(code))).toBe('done');
  await table.call('POST', '/dev/clock', { body: { hours: 8 * 24 } });
  expect(outcome(await friend.redeem(code))).toBe('INVITE_WINDOW_CLOSED');
});

test('a host keeps the look, even if the friend merges or deletes the account', async () => {
  const host = await account('lea');
  const other = await account('max');
  const known = randomUUID();
  const codes = [await inviteCode(other), await inviteCode(host)];
  for (const code of codes) {
    const friend = await newcomer();
    await friend.redeem(code);
    await friend.findCard();
    await friend.signIn(known);
    if (code === codes[1]) await friend.call('DELETE', '/v1/me');
  }
  expect(await lookIntoGifts(other)).toEqual(['host']);
  expect(await lookIntoGifts(host)).toEqual(['host']);
});
