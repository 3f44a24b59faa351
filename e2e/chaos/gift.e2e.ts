import type { SparePlaces } from '../../server/dev/whereSparesAre.ts';
import { pick } from '../../server/world/chance.ts';
import { expect } from '../game.ts';
import { button, googleButton } from '../steps.ts';
import { account, signInElsewhere } from './accounts.ts';
import { commonFaults, playRounds, type Round } from './rounds.ts';
import { recordSeen, seenBy } from './seenLog.ts';

const paths = ['/v1/gifts/*', '/v1/me/gifts/*', '/v1/me/gifts', '/v1/me/trades/*', '/v1/*'];

/** Runs in the page. Returns the path of a gift whose content is visible. */
const openBoxPath = () =>
  document.querySelector('[data-testid="out of the box"]') ? location.pathname : '';

const sparePlaces = ({ game }: Round) => game.control('/dev/spares') as Promise<SparePlaces>;

async function chooseMary({ phone }: Round): Promise<void> {
  await phone.press(googleButton(phone.page));
  await phone.press(phone.page.getByText('Mary Anning'));
}

/** Signs in, because guests cannot give or trade. */
async function signIn(round: Round): Promise<void> {
  const { phone } = round;
  const { page } = phone;
  await phone.open('/profile');
  await phone.until('Mary is signed in', async () => {
    // Gift boxes may cover the map.
    await openBox(round);
    for (const name of ['Next', 'To the map']) await phone.press(button(page, name).last());
    await phone.press(page.getByRole('tab', { name: 'Profile', selected: false }));
    await chooseMary(round);
    return button(page, 'Sign out').isVisible();
  });
}

/** Another player opens the same link first. */
async function openElsewhere({ game, note }: Round, code: string): Promise<void> {
  note(`another player opens ${code}`);
  const send = (path: string, body: object, token?: string) =>
    fetch(`${game.url}${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${token}` },
      body: JSON.stringify(body),
      // A fault meant for the phone may hit this request instead, and hold back its response
      // forever.
      signal: AbortSignal.timeout(5000),
    })
      .then((answer) => answer.json())
      .catch(() => ({}));
  const hex = (length: number) => '7'.repeat(length);
  const keys = { deviceId: `yk-${hex(32)}`, deviceSecret: hex(64) };
  const { accessToken } = await send('/v1/auth/guest', keys);
  await Promise.all([1, 2].map(() => send(`/v1/gifts/${code}/open`, {}, accessToken)));
}

/** Sends several gifts, but at most one by link, which is opened immediately. */
async function receive(round: Round, playerId: string, ways: string[]): Promise<void> {
  const { chance, game, phone, note } = round;
  let code: string | undefined;
  for (let more = true; more; more = chance() < 0.4) {
    const way = pick(code ? ways.filter((other) => other !== 'link') : ways, chance);
    note(`a gift is sent: ${way}`);
    const sent = (await game.control('/dev/player', { playerId, present: { way } })) as {
      code?: string;
    };
    code ??= sent.code;
  }
  if (code && chance() < 0.3) await openElsewhere(round, code);
  await phone.open(code ? `/g/${code}` : '/');
  await phone.wait(chance() * 3000);
  await openBox(round);
  if (code && chance() < 0.3) await openElsewhere(round, code);
}

const openBox = ({ phone }: Round) => phone.press(button(phone.page, 'Open the box').last());

/** Gives a spare by link. Another player may open it before it is taken back. */
async function give(round: Round): Promise<void> {
  const { chance, phone } = round;
  const { page } = phone;
  await phone.open('/pouch');
  await phone.wait(2000);
  await phone.press(button(page, 'Give').first());
  await phone.wait(1000);
  for (let times = 0; times < 2; times += 1) {
    await phone.press(button(page, 'Gift with a link'));
    await phone.wait(chance() * 4000);
  }
  const texts = await page.evaluate(() => window.phone?.shared.map(({ text }) => text) ?? []);
  const code = /\/g\/(\w+)/.exec(texts.at(-1) ?? '')?.[1];
  if (code && chance() < 0.5) await openElsewhere(round, code);
  await phone.press(button(page, 'Done'));
  await phone.wait(1000);
  await phone.press(button(page, /^Gift waiting/).first());
  await phone.wait(1000);
  if (chance() < 0.5) await phone.press(button(page, 'Take back').first());
}

async function aDayPasses({ game, note }: Round): Promise<void> {
  note('a day passes');
  await game.control('/dev/clock', { hours: 24 });
}

/** Maximum number of gifts that a player can open per day. Further ones wait until the next day. */
const giftsPerDay = 3;

/** Opens all waiting gifts, however many days that takes. */
async function settle(round: Round, playerId: string): Promise<void> {
  const { phone } = round;
  const { page } = phone;
  let [earlier, gifts, waits] = [0, 0, true];
  while (waits) {
    await phone.open('/');
    await phone.until('all boxes of the day are open', async () => {
      // The server may have ended the session just before, and an account must sign in again.
      if (await page.getByRole('heading', { name: 'Yoth Kelva' }).isVisible()) {
        await chooseMary(round);
      }
      await openBox(round);
      // A press may have hit a button that had just replaced another one, and opened a sheet.
      for (const name of ['Close', 'Next', 'Retry', 'To the map'])
        await phone.press(button(page, name).last());
      const { spares, boxes } = await sparePlaces(round);
      const paths = boxes.filter((box) => box.playerId === playerId).map(({ path }) => path);
      const shown = await seenBy(phone.page);
      const { pending } = JSON.parse((await phone.stored('secure', 'gift')) ?? '{}');
      waits = spares.some((spare) => spare.for === playerId);
      gifts = paths.filter((path) => path.startsWith('/gift/')).length;
      const isFull = gifts - earlier >= giftsPerDay;
      return (
        !pending &&
        new URL(page.url()).pathname === '/' &&
        paths.every((path) => shown.includes(path)) &&
        (!waits || isFull)
      );
    });
    earlier = gifts;
    if (waits) await aDayPasses(round);
  }
}

playRounds('giving and being given', 4, async (round) => {
  const { chance, phone, game, troubles } = round;
  await recordSeen(phone.page, openBoxPath);
  const hasAccount = chance() < 0.5;
  await phone.open();
  await phone.until('a player is signed in', async () => (await game.players()).length > 0);
  if (hasAccount) await signIn(round);
  const { playerId } = (await game.control('/dev/player', { study: 'second' })) as {
    playerId: string;
  };
  const ways = hasAccount ? ['link', 'friend', 'trade'] : ['link', 'friend'];
  const known = new Set<string>();

  for (let step = 0; step < 3; step += 1) {
    while (chance() < 0.5) await troubles.stir(paths);
    if (hasAccount && chance() < 0.5) await give(round);
    else await receive(round, playerId, ways);
    for (const { id } of (await sparePlaces(round)).spares) known.add(id);
    while (chance() < 0.6) {
      await pick([() => openBox(round), () => phone.open(), ...commonFaults(round)], chance)();
      await phone.wait(chance() ** 3 * 30_000);
    }
  }

  await troubles.calm();
  let owner = playerId;
  if (!hasAccount && chance() < 0.7) {
    // The account has every creature, so each card that the guest was given becomes a spare.
    owner = await signInElsewhere(game, account('Mary Anning', 1));
    await game.control('/dev/player', { playerId: owner, everyCreature: true });
    await signIn(round);
  } else if (hasAccount) await signIn(round);
  await settle(round, owner);
  const { spares, boxes } = await sparePlaces(round);
  const ids = [
    ...spares,
    ...boxes.filter(({ isCard }) => isCard).map(({ spareId: id }) => ({ id })),
  ];
  const places = ids.map(({ id }) => id);
  expect(new Set(places).size, 'doubled: a spare in two places').toBe(places.length);
  expect(places, 'lost: a spare that nobody has').toEqual(expect.arrayContaining([...known]));
  const held = boxes.filter((box) => box.playerId === owner).map(({ path }) => path);
  expect((await seenBy(phone.page)).sort(), 'each box is looked into once').toEqual(held.sort());
});
