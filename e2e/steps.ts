import { expect, type Page } from '@playwright/test';
import type { ScanAnswer } from '../src/contract/scan.ts';

// What players do on many screens.

export const key = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/** The one in front: a sheet may lie over the profile, which has its own. */
export const googleKey = (page: Page) => key(page, 'Sign in with Google').last();

export async function signInAs(page: Page, account: string): Promise<void> {
  await googleKey(page).click();
  await page.getByText(account).click();
}

/** On the profile, in English. */
export async function speakRussian(page: Page): Promise<void> {
  await key(page, /^Game language/).click();
  await page.getByRole('radio', { name: 'Russian' }).click();
}

/** Scans from the map, and tells what the server has answered. */
export async function scan(page: Page): Promise<ScanAnswer> {
  const answered = page.waitForResponse((answer) => answer.url().endsWith('/v1/scan'));
  await key(page, 'SCAN').click();
  return (await answered).json();
}

/** As the album calls what a scan has found. */
export function foundName({ card, sample }: ScanAnswer): string {
  const taxon = (card?.confirmed ?? card?.reconstructed)?.taxon;
  return taxon?.vernacularName?.en ?? taxon?.name ?? sample?.name ?? 'No find';
}

/** Presses a key that closes a report. The very first find cannot be pressed away at once. */
export async function leaveReport(page: Page, way: string | RegExp = 'To the map'): Promise<void> {
  const out = key(page, way);
  // An empty album behind it has such a key too, until it knows of the find.
  await expect(out).toHaveCount(1);
  await expect(async () => {
    if (await out.isVisible()) await out.click({ timeout: 2000 });
    await expect(out).toHaveCount(0, { timeout: 500 });
  }).toPass();
}

/** Opens the page again after a change to the server, which no call of the page before can use up. */
export async function reopenAfter(page: Page, change: () => Promise<unknown>): Promise<void> {
  const address = page.url();
  await page.goto('about:blank');
  await change();
  await page.goto(address);
}

/** What the phone has handed to another app. */
export async function sharedText(page: Page): Promise<string> {
  const shared = page.getByRole('alertdialog');
  const text = await shared.getByRole('paragraph').innerText();
  await shared.getByRole('button', { name: 'Done' }).click();
  return text;
}
