import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';

// Opens every case of the showcase by its URL, one after the other in the same page.

test.use({
  build: 'showcase',
  viewport: { width: 360, height: 640 },
  // Without a graphics card, rendering the map's pixels costs more than everything else. These
  // tests only read texts.
  deviceScaleFactor: 0.25,
  contextOptions: { reducedMotion: 'reduce' },
});

/** A missing translation is shown as its key. */
const rawKey = /\b[a-z][a-zA-Z]+(\.[a-zA-Z][\w-]*)+\b/g;
/** Texts that look like a translation key, but are not. */
const plainWords = /\.example|example\.com|paleobiodb\.org|konstantinova/;

/** Records all errors while a case is open, by its URL. */
function watch(page: Page, origin: string) {
  const faults: Record<string, string[]> = {};
  let open = '';
  const note = (fault: string) => {
    faults[open] = [...new Set([...(faults[open] ?? []), fault])];
  };
  page.on('pageerror', (error) => note(error.message.slice(0, 300)));
  page.on('console', (message) => {
    if (message.type() === 'error') note(message.text().slice(0, 300));
  });
  page.on('request', (request) => {
    const { protocol, origin: to, pathname } = new URL(request.url());
    if (!protocol.startsWith('http')) return;
    if (to !== origin || pathname.startsWith('/v1/')) note(`asks ${request.url()}`);
  });
  return {
    faults,
    note,
    begin: (address: string) => {
      open = address;
    },
  };
}

/** Whether the page is at this URL. It may have more search parameters. */
function isAt(url: string, address: string): boolean {
  const [open, wanted] = [new URL(url), new URL(address, url)];
  const given = [...wanted.searchParams];
  return (
    open.pathname === wanted.pathname &&
    given.every(([name, value]) => open.searchParams.get(name) === value)
  );
}

/** The texts on the page, once there are some and they have stopped changing. */
const wordsOf = (page: Page) =>
  page.evaluate(async () => {
    const look = () => {
      const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      const words: string[] = [];
      while (texts.nextNode()) words.push(texts.currentNode.nodeValue ?? '');
      return words.join('\n').trim();
    };
    let before = '';
    for (let tries = 0; tries < 15; tries += 1) {
      await new Promise((resolve) => setTimeout(resolve, 40));
      const now = look();
      if (now !== '' && now === before) break;
      before = now;
    }
    return before;
  });

/**
 * States that are brief in the game, follow only from a press, or need another response. Their
 * cases must keep them visible.
 */
const standing: [address: string, says: string | RegExp][] = [
  ['/pouch?giftCase=sheetOffline', 'Offline — try again'],
  ['/pouch?giftCase=sheetError', "Couldn't load. Try again"],
  ['/pouch?tradeCase=shelfTraded', 'Already traded'],
  ['/pouch?pouchCase=stones', /^Next stone: 20/],
  ['/trades?tradeCase=tradeTaken', 'This pair was just taken'],
  ['/map?signalCase=realFind&sheet=open', 'Here: a real find by palaeontologists'],
  ['/album/creatures', 'Fragments'],
  ['/album/rocks', 'What was inside the stones'],
  ['/hud/goalPanel', 'Nearest point: 850 m'],
  ['/profile?gameNameCase=sheetSaveError', "Couldn't save. Try again"],
  ['/terms/epoch', /^A named division/],
  ['/share-preview?shareCase=long', 'Rebuilt from the layer'],
  ['/share-preview?shareCase=short', 'Found by paleontologists'],
];

test.describe('en-GB', () => {
  test.use({ locale: 'en-GB' });
  test('a case shows the state that its URL names', async ({ page, game }) => {
    await page.goto(game.url);
    for (const [address, says] of standing) {
      await page.waitForFunction(() => globalThis.showcase);
      await page.evaluate((to) => globalThis.showcase?.open(to), address);
      await expect(page.getByText(says, { exact: true }).first()).toBeVisible();
    }
    await page.evaluate((to) => globalThis.showcase?.open(to), '/pouch?giftCase=sheetSending');
    await expect(page.getByRole('button', { name: 'Gift with a link' })).toHaveAttribute(
      'aria-busy',
      'true',
    );
  });

  test('a case does not know what an earlier one has stored', async ({ page, game }) => {
    await page.goto(game.url);
    await page.waitForFunction(() => globalThis.showcase);
    // Both gifts have the same id, and a player opens a gift only once.
    for (const address of ['/invites/friendGift', '/invites/hostGift']) {
      await page.evaluate((to) => globalThis.showcase?.open(to), address);
      await page.getByRole('button', { name: 'Open', exact: true }).last().click();
      await expect(page.getByText(/^Look “/)).toBeVisible();
    }
  });
});

for (const locale of ['en-GB', 'ru-RU']) {
  test.describe(locale, () => {
    test.use({ locale });
    test('every case opens by its URL, without a server', async ({ page, game }) => {
      test.slow();
      const { faults, note, begin } = watch(page, new URL(game.url).origin);
      await page.goto(game.url);
      await expect(page.getByRole('heading').first()).toBeVisible();
      const addresses = await page.evaluate(() => globalThis.showcase?.addresses ?? []);
      expect(addresses.length).toBeGreaterThan(100);
      for (const address of addresses) {
        begin(address);
        await page.evaluate((to) => globalThis.showcase?.open(to), address);
        // On a slow machine, the previous case stays visible for a while.
        const isThere = (url: URL) => isAt(url.href, address);
        await page.waitForURL(isThere, { timeout: 10_000 }).catch(() => {});
        const words = await wordsOf(page);
        if (words === '') note('shows nothing');
        if (!isAt(page.url(), address)) note(`leads to ${page.url()}`);
        for (const key of words.match(rawKey) ?? []) if (!plainWords.test(key)) note(`says ${key}`);
      }
      expect(faults).toEqual({});
    });
  });
}
