import { expect, type Page } from '@playwright/test';

/** Presses a key that closes a report. The very first find cannot be pressed away at once. */
export async function leaveReport(page: Page, way: string | RegExp = 'To the map'): Promise<void> {
  const key = page.getByRole('button', { name: way, exact: true });
  await expect(key).toBeVisible();
  await expect(async () => {
    if (await key.isVisible()) await key.click({ timeout: 2000 });
    await expect(key).toHaveCount(0, { timeout: 500 });
  }).toPass();
}
