import { logPhoneEvent } from '../phone/phoneState.web';
import { showSettings } from '../phone/systemSettings.web';
import type { Links } from './links';

async function open(url: string): Promise<void> {
  logPhoneEvent('opened', { url });
  window.open(url, '_blank', 'noopener');
}

async function settings(page: string): Promise<void> {
  logPhoneEvent('opened', { url: `settings:${page}` });
  showSettings();
}

export const links: Links = {
  opening: () => window.location.href,
  openInApp: open,
  openOutside: open,
  openAppSettings: () => settings('app'),
  openLocationSettings: () => settings('location'),
};

/** The simulated sign-in needs no redirect, so there is nothing to complete. */
export function completeBrowserSignIn(): void {}
