import { type Href, router } from 'expo-router';

/**
 * Opens another tab. Does nothing if a screen has opened above the tabs just before the press.
 * `canDismiss` is still false while that screen renders for the first time: `dismissTo` then closes
 * it, but `navigate` would mount all tabs a second time.
 */
export function openTab(href: Href): void {
  if (!router.canDismiss()) router.dismissTo(href);
}
