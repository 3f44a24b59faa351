import { createRoot } from 'react-dom/client';
import { phoneState } from '../phone/phoneState.web';
import { phoneName } from '../phone/phoneStorage.web';
import { walkWithArrowKeys } from '../phone/walking.web';
import { Panel } from './Panel.web';
import { panelStyles } from './panelStyles.web';

/** Renders the panel into the outer page. The app does this after each reload. */
export function showPanel(): void {
  const page = window.parent;
  const place = page.document.getElementById('panel');
  if (!place) return;
  const sheet = page.document.createElement('style');
  sheet.textContent = panelStyles;
  const root = page.document.createElement('div');
  place.replaceChildren(sheet, root);
  // The bars of the previous load: they are in a portal, which nothing else clears.
  for (const bar of page.document.querySelectorAll('#phone .bar')) bar.remove();
  // `openOtherPhone` finds this window by its name.
  page.name = `phone-${phoneName}`;
  createRoot(root).render(<Panel phoneElement={page.document.getElementById('phone')} />);

  followWindowSize(page);
  keepAddress(page);
  walkWithArrowKeys(page);
  page.addEventListener('keyup', (event) => {
    if (event.key === 'Escape') window.phone?.back();
  });
}

/** Copies the app's URL to the outer page, so that a reload opens the same screen. */
function keepAddress(page: Window): void {
  const keep = () => page.history.replaceState(null, '', window.location.href);
  keep();
  window.addEventListener('popstate', keep);
  // `pushState` and `replaceState` fire no event. The Navigation API has one, but not in Firefox
  // 140 and Safari 26.0.
  for (const name of ['pushState', 'replaceState'] as const) {
    const change = window.history[name].bind(window.history);
    window.history[name] = (...entry) => {
      change(...entry);
      keep();
    };
  }
}

/** In a phone-sized window, the page shows neither the frame nor the simulated system bars. */
function followWindowSize(page: Window): void {
  const bars = phoneState.get().settings.insets;
  const small = page.matchMedia('(max-width: 759px), (max-height: 439px)');
  const setInsets = () =>
    phoneState.changeSettings({
      insets: small.matches ? { top: 0, right: 0, bottom: 0, left: 0 } : bars,
    });
  small.addEventListener('change', setInsets);
  if (small.matches) setInsets();
}
