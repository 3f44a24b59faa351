import { colors, font } from '@/tokens/palette';
import { phoneState } from './phoneState.web';
import { addSystemStyles, element, systemLayer } from './systemDialog.web';

const styles = `
.home-screen { position: fixed; inset: 0; z-index: ${systemLayer}; display: grid;
  place-items: center; background: linear-gradient(${colors.surfaceHigh}, ${colors.bg}); }
.home-screen button { display: grid; justify-items: center; gap: 10px; padding: 16px; border: 0;
  background: none; color: ${colors.text}; font: 14px/20px ${font.medium}, sans-serif;
  cursor: pointer; }
.home-screen img { width: 72px; height: 72px; border-radius: 50%; }
`;

let screen: HTMLElement | null = null;

/** Shown after the player has left the app. The app's icon returns to it. */
export function showHomeScreen(away: boolean): void {
  screen?.remove();
  screen = null;
  if (!away) return;
  addSystemStyles('home', styles);
  const icon = element('img');
  icon.src = '/favicon.ico';
  icon.alt = '';
  const button = element('button');
  button.append(icon, 'Yoth Kelva');
  button.addEventListener('click', () => phoneState.set({ away: false }));
  screen = element('div');
  screen.className = 'home-screen';
  screen.append(button);
  document.body.append(screen);
}
