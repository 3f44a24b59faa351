import { record } from '../phone/phoneState.web';
import { showSettings } from '../phone/systemSettings.web';
import type { Links } from './linksTypes';

async function open(url: string): Promise<void> {
  record('opened', { url });
  window.open(url, '_blank', 'noopener');
}

async function settings(page: string): Promise<void> {
  record('opened', { url: `settings:${page}` });
  showSettings();
}

export const links: Links = {
  opening: () => window.location.href,
  openInApp: open,
  openOutside: open,
  openAppSettings: () => settings('app'),
  openLocationSettings: () => settings('location'),
};

/** The browser's stand-in signs in within the page, so no redirect ever waits. */
export function completeBrowserSignIn(): void {}
