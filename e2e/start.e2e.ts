import type { Page } from '@playwright/test';
import { expect, test, withMap } from './game.ts';

test.use(withMap);

const tabs = (page: Page) => page.getByRole('tab');

test('a new installation creates one guest, who stays the same after a restart', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(tabs(page)).toHaveCount(3);
  await expect.poll(() => game.calls('/v1/me')).toHaveLength(1);
  expect(await game.calls('/v1/auth/guest')).toHaveLength(1);

  await page.reload();
  await expect(tabs(page)).toHaveCount(3);
  expect(await game.calls('/v1/auth/guest')).toHaveLength(1);
  expect(await game.players()).toHaveLength(1);
});

test('code and icons that fail to load are loaded again', async ({ page, game }) => {
  const lost = new Set<string>();
  const seen = Promise.withResolvers<void>();
  const files = /\/(lazyParts-[^/]+\.js|maplibre-gl\.mjs|fonts\/Ionicons\.ttf)$/;
  await page.route(files, async (route) => {
    const address = route.request().url();
    if (!lost.has(address)) {
      lost.add(address);
      return route.abort();
    }
    await seen.promise;
    return route.continue();
  });
  await page.goto(game.url);
  await expect(page.getByRole('tab', { name: 'Profile' })).toBeVisible();
  await expect(page.getByText('Loading…')).toBeVisible();
  seen.resolve();
  await expect(page.getByRole('button', { name: 'SCAN' })).toBeVisible();
  await expect(page.locator('canvas')).toBeVisible();
  const hasIcons = () => page.evaluate(() => document.fonts.check('1em ionicons'));
  await expect.poll(hasIcons).toBe(true);
  expect(lost.size).toBe(3);
});

for (const { locale, languages = [locale], map, lang } of [
  { locale: 'en-US', map: 'Map', lang: 'en' },
  { locale: 'ru-RU', map: 'Карта', lang: 'ru' },
  { locale: 'de-DE', map: 'Карта', lang: 'ru' },
  { locale: 'de-DE', languages: ['de-DE', 'en-GB'], map: 'Map', lang: 'en' },
]) {
  test.describe(locale, () => {
    test.use({ locale });
    test(`uses the phone's language: ${map}`, async ({ page, game }) => {
      await page.addInitScript(
        (value) => Object.defineProperty(navigator, 'languages', { value }),
        languages,
      );
      await page.goto(game.url);
      await expect(page.getByRole('tab', { name: map })).toBeVisible();
      await expect(page.locator('html')).toHaveAttribute('lang', lang);
    });
  });
}

for (const { link, key, code } of [
  { link: '/i/abc-def', key: 'dovazerav.invite', code: 'ABCDEF' },
  { link: '/g/abcd-2345', key: 'dovazerav.gift', code: 'ABCD2345' },
]) {
  test(`a link such as ${link} stores its code and opens the map`, async ({ page, game }) => {
    await page.goto(game.url + link);
    await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
    await expect(page).toHaveURL(`${game.url}/`);
    const kept = await page.evaluate(
      (name) => Object.entries(localStorage).find(([entry]) => entry.endsWith(name))?.[1],
      key,
    );
    expect(JSON.parse(kept ?? '{}').pending).toMatchObject({ code, source: 'link' });
  });
}

test('a link to the badges opens the album, and an unknown link the map', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/badges?badge=reader`);
  await expect(page.getByRole('tab', { name: 'Album', selected: true })).toBeVisible();
  await expect(page).toHaveURL(/\/collection\?track=BADGES&(.+&)?badge=reader$/);
  await page.goto(`${game.url}/no/such/page`);
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
});

test('a link can open a screen, but not fake an event', async ({ page, game }) => {
  await page.goto(`${game.url}/album-closed?key=You%20won%3A%20evil.example&xp=99999&y=12`);
  await expect(page).toHaveURL(`${game.url}/`);
  await expect(page.getByText(/evil|99999/)).toHaveCount(0);

  await page.goto(`${game.url}/?camLat=91&camLng=10&camToken=2`);
  await expect(page.locator('canvas')).toBeVisible();
  await expect(page.getByRole('button', { name: 'SCAN' })).toBeVisible();

  // A guest has no invite yet, and sees the sign-in instead.
  await page.goto(`${game.url}/invite`);
  await expect(page.getByRole('button', { name: 'Sign in with Google' })).toBeVisible();
  await expect(page).toHaveURL(`${game.url}/`);
});
