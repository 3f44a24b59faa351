import type { Page } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { audit } from './audit.ts';
import { auditEntrances, auditLayers, auditNumbers } from './auditPicture.ts';
import { fastForwardTime } from './fastForward.ts';
import { expect, test } from './game.ts';
import { openEyes } from './seen.ts';

// Checks the cases of `src/dev/auditedCases.ts` on a small phone, with three font sizes, by
// keyboard and for screen readers, in both languages.

/** The parts run in parallel, each with some of the cases. */
const parts = 16;
const phones = (['en', 'ru'] as const).flatMap((lang) =>
  [1, 1.3, 2].map((fontScale) => ({ lang, fontScale })),
);

const audits = [audit, auditNumbers, auditEntrances, auditLayers];

test.use({
  build: 'showcase',
  viewport: { width: 360, height: 640 },
  contextOptions: { reducedMotion: 'reduce' },
  launchOptions: {
    executablePath: await browserPath(),
    // The app needs several frames to fit texts. Without a limit, the frames follow each other as
    // fast as possible.
    args: [
      ...browserArgs,
      '--disable-gpu-compositing',
      '--disable-frame-rate-limit',
      '--disable-gpu-vsync',
    ],
  },
});

/** Whether Tab moves the keyboard focus out of the open sheet. */
async function leavesSheet(page: Page): Promise<boolean> {
  const isOut = () => {
    const sheet = seen.openSheet();
    return sheet !== undefined && !sheet.contains(document.activeElement);
  };
  if (await page.evaluate(() => seen.openSheet() === undefined)) return false;
  for (const key of ['Shift+Tab', 'Tab', 'Tab', 'Tab', 'Tab', 'Tab']) {
    await page.keyboard.press(key);
    if (await page.evaluate(isOut)) return true;
  }
  return false;
}

/** Whether the page has rendered this case instead of the previous one. */
function isMounted(address: string): boolean {
  const { pathname, searchParams } = new URL(address, location.href);
  const open = new URLSearchParams(location.search);
  const isOpen = [...searchParams].every(([name, value]) => open.get(name) === value);
  // biome-ignore lint/performance/useDomNodeTextContent: `textContent` would include scripts
  const text = document.body.innerText.trim();
  return pathname === location.pathname && isOpen && text !== '';
}

for (let part = 1; part <= parts; part += 1) {
  test(`every case is accessible, part ${part}`, async ({ page, game }) => {
    test.slow();
    await page.addInitScript(() => {
      const insets = { top: 24, right: 0, bottom: 48, left: 0 };
      window.phoneStart = { ...window.phoneStart, settings: { insets } };
    });
    await page.addInitScript(fastForwardTime);
    await page.addInitScript(openEyes);
    await page.goto(game.url);
    await page.waitForFunction(() => globalThis.showcase);
    await page.evaluate(() => fastForward.toNextState());
    const audited = await page.evaluate(() => globalThis.showcase?.audited ?? []);
    const addresses = audited.filter((_, index) => index % parts === part - 1);
    expect(addresses.length).toBeGreaterThan(1);

    const faults: Record<string, string[]> = {};
    for (const { lang, fontScale } of phones) {
      await page.evaluate(
        ([spoken, scale]) => {
          globalThis.speak?.(spoken);
          window.phone?.settings({ fontScale: scale });
        },
        [lang, fontScale] as const,
      );
      for (const address of addresses) {
        await page.evaluate((to) => globalThis.showcase?.open(to), address);
        await page.waitForFunction(isMounted, address);
        await page.evaluate(() => fastForward.begin());
        const found = new Set<string>();
        while (await page.evaluate(() => fastForward.toNextState())) {
          for (const check of audits) {
            for (const fault of await page.evaluate(check)) found.add(fault);
          }
        }
        const isFirst = lang === 'en' && fontScale === 1;
        if (isFirst && (await leavesSheet(page))) found.add('the keyboard focus leaves the sheet');
        if (found.size > 0) faults[`${address} in ${lang} at ${fontScale}`] = [...found];
      }
    }
    expect(faults).toEqual({});
  });
}
