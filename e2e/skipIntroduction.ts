import type { BrowserContext, Page } from '@playwright/test';

type Target = Pick<BrowserContext | Page, 'addInitScript'>;

/** Stores texts on the simulated phone before the app starts, under the app's own keys. */
export const storeOnPhone = (target: Target, texts: Record<string, string>) =>
  target.addInitScript((texts) => {
    const phone = encodeURIComponent(new URLSearchParams(location.search).get('phone') ?? '');
    for (const [name, text] of Object.entries(texts)) {
      localStorage.setItem(`yothkelva:${phone}:secure:dovazerav.${name}`, text);
    }
  }, texts);

/** Starts the app after the introduction, with the location permission. */
export async function skipIntroduction(target: Target): Promise<void> {
  await storeOnPhone(target, { onboardingIntroSeen: '1' });
  await target.addInitScript(() => {
    window.phoneStart = { location: { permission: 'granted' } };
  });
}
