import { expect, type Page } from '@playwright/test';
import type { ScanAnswer } from '../src/contract/scan.ts';

// Actions and buttons that many tests use.

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/** The last one is in front: a sheet with this button may cover the profile, which has one too. */
export const googleButton = (page: Page) => button(page, 'Sign in with Google').last();

export async function signInAs(page: Page, account: string): Promise<void> {
  await googleButton(page).click();
  await page.getByText(account).click();
}

/** Call this on the profile, while the language is English. */
export async function switchToRussian(page: Page): Promise<void> {
  await button(page, /^Game language/).click();
  await page.getByRole('radio', { name: 'Russian' }).click();
}

/** Scans from the map. Returns the server's response. */
export async function scan(page: Page): Promise<ScanAnswer> {
  const answered = page.waitForResponse((answer) => answer.url().endsWith('/v1/scan'));
  await button(page, 'SCAN').click();
  return (await answered).json();
}

/** The name of a find in the album. */
export function foundName({ card, sample }: ScanAnswer): string {
  const taxon = (card?.confirmed ?? card?.reconstructed)?.taxon;
  return taxon?.vernacularName?.en ?? taxon?.name ?? sample?.name ?? 'No find';
}

/**
 * Presses a button that closes the report. Repeats the press, since the very first report ignores
 * early ones.
 */
export async function closeScanReport(
  page: Page,
  way: string | RegExp = 'To the map',
): Promise<void> {
  const out = button(page, way);
  // An empty album behind the report has a button with this name too, until it shows the find.
  await expect(out).toHaveCount(1);
  await expect(async () => {
    if (await out.isVisible()) await out.click({ timeout: 2000 });
    await expect(out).toHaveCount(0, { timeout: 500 });
  }).toPass();
}

/**
 * Changes the server's state while the app is closed, so that no pending request of the app can use
 * it up.
 */
export async function reopenAfter(page: Page, change: () => Promise<unknown>): Promise<void> {
  const address = page.url();
  await page.goto('about:blank');
  await change();
  await page.goto(address);
}

/** Sends the app to the background and back. */
export const leaveAndReturn = (page: Page) =>
  page.evaluate(() => {
    window.phone?.activity('background');
    window.phone?.activity('active');
  });

/** Holds back the app's requests to a URL. Returns a function that sends them. */
export async function holdRequests(page: Page, url: RegExp): Promise<() => void> {
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route(url, async (route) => {
    await promise;
    await route.continue();
  });
  return resolve;
}

/** Returns the text that the app has shared, and closes the share dialog. */
export async function sharedText(page: Page): Promise<string> {
  const shared = page.getByRole('alertdialog');
  const text = await shared.getByRole('paragraph').innerText();
  await shared.getByRole('button', { name: 'Done' }).click();
  return text;
}
