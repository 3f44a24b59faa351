import type { Page } from '@playwright/test';
import { openPhone } from './chaos/phone.ts';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, googleButton, reopenAfter, scan, signInAs } from './steps.ts';

const tabs = (page: Page) => page.getByRole('tab');
const expired = (page: Page) => page.getByText('Session expired. Sign in again.');
const day = 24 * 3600 * 1000;

/** Longer than any timeout of the app. */
const pastAnyTimeoutMs = 25_000;

async function networkComesBack(page: Page): Promise<void> {
  await page.evaluate(() => {
    window.phone?.settings({ online: false });
    window.phone?.settings({ online: true });
  });
}

async function signInAsMary(page: Page): Promise<void> {
  await signInAs(page, 'Mary Anning');
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
}

test('what cannot load at the start appears once the server responds, also if the phone was never offline', async ({
  page,
  game,
}) => {
  await page.clock.install();
  await page.route('**/v1/me', async (route) => {
    // Some servers send the album only with the collection.
    const response = await route.fetch({ maxRetries: 0 }).catch(() => null);
    const { album: _, ...me } = (await response?.json().catch(() => null)) ?? {};
    await (response ? route.fulfill({ response, json: me }) : route.abort());
  });
  await page.goto(game.url);
  await scan(page);
  await closeScanReport(page);
  await game.control('/dev/player', { kitDone: true, stones: ['home'], walkedKm: 1 });

  await reopenAfter(page, () =>
    game.control('/dev/faults', { path: '/v1/*', drop: 'before', times: 1000 }),
  );
  const asked = async () => (await game.calls('/v1/me/pouch')).length;
  const before = await asked();
  // The app sends a request four times before it gives up.
  while ((await asked()) < before + 4) await page.clock.fastForward(1000);
  await game.control('/dev/faults', undefined, 'DELETE');
  await expect(async () => {
    await page.clock.fastForward(5000);
    for (const name of [/^Level \d/, /^Album .+: 1 of \d/, /^Pouch: 1 stone/, 'Walk summary']) {
      await expect(button(page, name)).toBeVisible({ timeout: 500 });
    }
  }).toPass({ timeout: 60_000 });
});

for (const [what, status, json] of [
  ['rejects every token', 401, { error: 'INVALID_ACCESS_TOKEN' }],
  ['is replaced by a proxy that responds with 404', 404, {}],
] as const) {
  test(`while the server ${what}, the app sends few requests, and recovers afterwards`, async ({
    context,
    game,
  }) => {
    let isAway = true;
    let sent: string[] = [];
    await context.route('**/v1/**', (route) => {
      const path = new URL(route.request().url()).pathname;
      sent.push(path);
      return isAway && path !== '/v1/auth/guest'
        ? route.fulfill({ status, json })
        : route.continue();
    });
    const phone = await openPhone(context, game.url, () => {});
    await phone.open();
    await phone.wait(60_000);
    sent = [];
    // Two of the automatic sign-ins may fall into one minute, and none into the next.
    await phone.wait(120_000);
    expect(sent.length).toBeLessThanOrEqual(60);

    // Each automatic sign-in loads everything again. Let the server return between two of them.
    sent = [];
    if (status === 401) await phone.until('sign-in', async () => sent.includes('/v1/auth/guest'));
    await phone.wait(20_000);
    isAway = false;
    sent = [];
    for (const name of [/^Level \d/, /^Pouch: 1 stone/]) {
      await phone.until(`${name} is visible`, () => button(phone.page, name).isVisible());
    }
    // `/v1/me` contains the album's counter. The collection is the largest response of the API.
    expect(sent).not.toContain('/v1/collection');

    // A guest whose token is rejected after the outage need not wait for a new one.
    await game.voidTokens();
    sent = [];
    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await expect.poll(() => sent).toContain('/v1/auth/guest');
  });
}

test.describe('the first sign-in', () => {
  for (const [what, trouble] of Object.entries({
    rejected: { status: 503, times: 99 },
    // Browsers repeat a request automatically if an open connection breaks.
    'lost before it arrives': { drop: 'before', times: 99 },
    'without a response': { drop: 'after', times: 99 },
  })) {
    test(`${what}, shows an error, and is repeated automatically`, async ({ page, game }) => {
      await page.clock.install();
      await game.control('/dev/faults', { path: '/v1/auth/guest', ...trouble });
      await page.goto(`${game.url}/profile`);
      await expect(googleButton(page)).toBeVisible();
      await expect(page.getByText('No connection to the server.')).toBeVisible();
      await game.control('/dev/faults', undefined, 'DELETE');
      await page.clock.fastForward(60_000);
      await expect(tabs(page)).toHaveCount(3);
      expect(await game.players()).toHaveLength(1);
    });
  }

  test('shows that the app is waiting, and stops waiting after a timeout', async ({
    page,
    game,
  }) => {
    await page.clock.install();
    await game.control('/dev/faults', { path: '/v1/auth/guest', stall: true });
    await page.goto(`${game.url}/profile`);
    await expect(page.getByText('Loading…')).toBeVisible();
    await expect.poll(() => game.calls('/v1/auth/guest')).toMatchObject([{ status: 200 }]);
    await page.clock.fastForward(pastAnyTimeoutMs);
    await expect(googleButton(page)).toBeVisible();
    await networkComesBack(page);
    await expect(tabs(page)).toHaveCount(3);
  });
});

for (const [what, trouble] of Object.entries({
  slow: { delayMs: 1000 },
  'an error': { status: 503 },
  dropped: { drop: 'after' },
  stalled: { stall: true },
})) {
  test(`while the account response is ${what}, the tabs work, and the app retries`, async ({
    page,
    game,
  }) => {
    await page.clock.install();
    await game.control('/dev/faults', { path: '/v1/me', ...trouble });
    await page.goto(`${game.url}/profile`);
    await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
    await expect.poll(() => game.calls('/v1/me')).not.toHaveLength(0);
    if (what === 'stalled') await page.clock.fastForward(pastAnyTimeoutMs);
    await expect(page.getByLabel(/^To level 2/)).toBeVisible();
  });
}

test.describe('a guest who signs in keeps the album', () => {
  const mary = { email: 'mary@example.com', totalXp: 50 };

  async function playAsGuest(page: Page, game: Game): Promise<void> {
    await page.goto(`${game.url}/profile`);
    await expect(tabs(page)).toHaveCount(3);
    await game.control('/dev/player', { totalXp: 50 });
  }

  for (const [what, trouble] of Object.entries({
    '': null,
    ' and the server rejects guests once': { status: 403, body: { error: 'FORBIDDEN' } },
    ' and guests are briefly disabled': { status: 404 },
  })) {
    test(`if the access token is invalid${what}`, async ({ page, game }) => {
      await playAsGuest(page, game);
      const body = { error: 'INVALID_ACCESS_TOKEN' };
      await game.control('/dev/faults', { path: '/v1/auth/google/link', status: 401, body });
      if (trouble) await game.control('/dev/faults', { path: '/v1/auth/guest', ...trouble });
      await signInAs(page, 'Mary Anning');
      if (trouble?.status === 403) {
        await expect(page.getByText('The server did not accept the Google account.')).toBeVisible();
        await signInAs(page, 'Mary Anning');
      }
      await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
      expect(await game.players()).toMatchObject([mary]);
    });
  }

  test('if the response is lost, and sees no message about another account', async ({
    page,
    game,
  }) => {
    await playAsGuest(page, game);
    await game.control('/dev/faults', { path: '/v1/auth/google/link', drop: 'after' });
    await signInAs(page, 'Mary Anning');
    await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
    expect(await game.players()).toMatchObject([mary]);
  });

  test('and sees the merged album, even if the first response is very late', async ({
    page,
    game,
  }) => {
    const other = await page.context().newPage();
    await other.goto(`${game.url}/profile?phone=other`);
    await expect(tabs(other)).toHaveCount(3);
    await signInAs(other, 'Mary Anning');
    await expect(other.getByRole('heading', { name: 'Saved' })).toBeVisible();
    await game.control('/dev/player', { totalXp: 40 });

    const held = Promise.withResolvers<void>();
    await page.route(
      '**/v1/me',
      async (route) => {
        const response = await route.fetch();
        await held.promise;
        await route.fulfill({ response });
      },
      { times: 1 },
    );
    await page.goto(`${game.url}/profile`);
    await expect(tabs(page)).toHaveCount(3);
    await game.control('/dev/player', { totalXp: 10 });
    await signInAs(page, 'Mary Anning');
    await expect(page.getByRole('heading', { name: 'Put together' })).toBeVisible();
    held.resolve();
    await page.getByRole('button', { name: 'To the map' }).click();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByLabel('To level 2. 70 XP')).toBeVisible();
    expect(await game.players()).toHaveLength(1);
  });
});

test('every tab opens offline', async ({ page, game }) => {
  // The tabs are visible before the code of their screens has loaded.
  const screens = page.waitForResponse(/lazyParts/);
  await page.goto(game.url);
  await (await screens).finished();
  await expect(page.getByRole('tab', { name: 'Album' })).toBeVisible();
  await page.context().setOffline(true);
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(page.getByRole('heading', { name: 'Album' })).toBeVisible();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('data that failed to load is loaded when the network is back', async ({ page, game }) => {
  await game.control('/dev/faults', { path: '/v1/me', status: 503, times: 50 });
  await page.goto(`${game.url}/profile`);
  await expect(page.getByText("Couldn't load your totals.")).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await networkComesBack(page);
  await expect(page.getByLabel(/^To level 2/)).toBeVisible();
});

const refuseAccount = (game: Game, error: string) =>
  game.control('/dev/faults', { path: '/v1/me', status: 401, body: { error } });

test.describe('an access token', () => {
  /**
   * The token of each request. The server records it in a form that only tells different tokens
   * apart.
   */
  const sent = async (calls: Promise<{ headers: Record<string, string> }[]>) =>
    (await calls).map(({ headers }) => headers.authorization);

  test('that was renewed is used from then on, and an expired one is not accepted', async ({
    page,
    game,
  }) => {
    for (const renewToken of ['expired', 'good', undefined]) {
      await game.control('/dev/faults', { path: '/v1/me', renewToken });
      await page.goto(`${game.url}/profile`);
      await expect(page.getByLabel(/^To level 2/)).toBeVisible();
    }
    const [first, second, third] = await sent(game.calls('/v1/me'));
    expect(second).toBe(first);
    expect(third).not.toBe(first);
    expect(await game.calls('/v1/auth/guest')).toHaveLength(1);
  });

  test('that was renewed in one window is used in the other one, which does not reload', async ({
    page,
    game,
  }) => {
    await page.goto(`${game.url}/profile`);
    await expect(tabs(page)).toHaveCount(3);
    const other = await page.context().newPage();
    const tokenFor = async (path: string) =>
      (await other.waitForRequest((request) => request.url().endsWith(path))).headers()
        .authorization;
    const first = tokenFor('/v1/me');
    await other.goto(`${game.url}/profile`);
    await expect(other.getByLabel(/^To level 2/)).toBeVisible();
    let hasReloaded = false;
    other.on('load', () => {
      hasReloaded = true;
    });
    const renewal = other.evaluate(
      () =>
        new Promise<void>((resolve) => {
          addEventListener('storage', ({ key }) => {
            if (key?.endsWith('accessToken')) resolve();
          });
        }),
    );

    await reopenAfter(page, () =>
      game.control('/dev/faults', { path: '/v1/me', renewToken: 'good' }),
    );
    await renewal;
    const renewed = tokenFor('/v1/looks');
    await other.getByRole('button', { name: /^Looks/ }).click();
    expect(await renewed).not.toBe(await first);
    expect(hasReloaded).toBe(false);
  });

  test('of a guest is replaced if it has expired or the server rejects it', async ({
    page,
    game,
  }) => {
    await page.goto(`${game.url}/profile`);
    await expect(tabs(page)).toHaveCount(3);
    await reopenAfter(page, () => refuseAccount(game, 'INVALID_ACCESS_TOKEN'));
    await expect.poll(() => game.calls('/v1/auth/guest')).toHaveLength(2);
    await expect(tabs(page)).toHaveCount(3);

    await page.clock.install({ time: Date.now() + 31 * day });
    await page.reload();
    await expect.poll(() => game.calls('/v1/auth/guest')).toHaveLength(3);
    await expect(tabs(page)).toHaveCount(3);
    expect(await game.players()).toHaveLength(1);
  });

  test('of a guest that the server rejects does not remove the points from the map', async ({
    page,
    game,
  }) => {
    const scan = page.getByRole('button', { name: 'SCAN' });
    await page.goto(game.url);
    await expect(scan).toBeVisible();
    const body = { error: 'INVALID_ACCESS_TOKEN' };
    await reopenAfter(page, () =>
      game.control('/dev/faults', { path: '/v1/map-points', status: 401, body }),
    );
    await expect(scan).toBeVisible();
    expect(await game.calls('/v1/auth/guest')).toHaveLength(2);
  });

  test('of an account that has expired leads to the sign-in, and creates no guest', async ({
    page,
    game,
  }) => {
    await page.goto(`${game.url}/profile`);
    await signInAsMary(page);
    await page.clock.install({ time: Date.now() + 31 * day });
    await page.reload();
    await expect(expired(page)).toBeVisible();
    await page.reload();
    await expect(googleButton(page)).toBeVisible();
    expect(await game.calls('/v1/auth/guest')).toHaveLength(1);
  });

  test('of an account that the server rejects ends the session permanently', async ({
    page,
    game,
  }) => {
    await page.goto(`${game.url}/profile`);
    await signInAsMary(page);
    await reopenAfter(page, () => refuseAccount(game, 'USER_NOT_FOUND'));
    await expect(expired(page)).toBeVisible();
    await page.reload();
    await expect(googleButton(page)).toBeVisible();
    expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('accessToken');
  });
});

for (const who of ['an account', 'a guest']) {
  test(`${who} waits while the secure store cannot be read, and no new guest is created`, async ({
    page,
    game,
  }) => {
    const unreadable = page.getByText("The phone's storage does not open.");
    await page.goto(`${game.url}/profile`);
    await expect(tabs(page)).toHaveCount(3);
    if (who === 'an account') await signInAsMary(page);
    const players = await game.players();
    await page.addInitScript(() => {
      window.phoneStart = { ...window.phoneStart, secureStore: 'shut' };
    });
    await page.reload();
    await expect(unreadable).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(unreadable).toBeVisible();
    await expect(tabs(page)).toHaveCount(0);
    await page.evaluate(() => window.phone?.secureStore('works'));
    await expect(tabs(page)).toHaveCount(3);
    expect(await game.players()).toEqual(players);
  });
}

test('two windows of one phone: signing in or out in one also does so in the other', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await expect(tabs(page)).toHaveCount(3);
  const other = await page.context().newPage();
  await other.goto(`${game.url}/profile`);
  await expect(tabs(other)).toHaveCount(3);
  const isMary = [{ email: 'mary@example.com' }];

  await signInAsMary(page);
  await expect(other.getByRole('button', { name: 'Sign out' })).toBeVisible();
  await other.reload();
  await expect(other.getByRole('button', { name: 'Sign out' })).toBeVisible();
  expect(await game.players()).toMatchObject(isMary);

  await other.getByRole('button', { name: 'Sign out' }).click();
  await other.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(googleButton(page)).toBeVisible();
  await expect(tabs(page)).toHaveCount(0);
  expect(await game.players()).toMatchObject(isMary);
});
