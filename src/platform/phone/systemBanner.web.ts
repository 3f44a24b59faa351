import { colors, depth, font } from '@/tokens/palette';
import { phoneState } from './phoneState.web';
import { addSystemStyles, element, systemLayer } from './systemDialog.web';

const styles = `
.system-banner { position: fixed; z-index: ${systemLayer}; left: 12px; right: 12px;
  box-sizing: border-box; max-width: 400px; margin: 0 auto; padding: 14px 18px; border: 0;
  border-radius: 24px; background: ${colors.surfaceHigh}; color: ${colors.text};
  box-shadow: ${depth.modal}; font: 14px/20px ${font.medium}, sans-serif; text-align: start;
  cursor: pointer; animation: system-banner 220ms ease-out; }
.system-banner b { display: block; font: 500 15px/20px ${font.bold}, sans-serif; }
@keyframes system-banner { from { translate: 0 -120%; } }
@media (prefers-reduced-motion: reduce) { .system-banner { animation: none; } }
`;

export const bannerMs = 6000;
let banner: HTMLElement | null = null;

/** Shows a notification at the top of the screen. */
export function showBanner(notice: { title: string; body: string; onPress: () => void }): void {
  addSystemStyles('banner', styles);
  banner?.remove();
  const shown = element('button');
  shown.className = 'system-banner';
  shown.style.top = `${phoneState.get().settings.insets.top + 8}px`;
  shown.append(element('b', notice.title), notice.body);
  shown.addEventListener('click', () => {
    shown.remove();
    notice.onPress();
  });
  banner = shown;
  document.body.append(shown);
  setTimeout(() => shown.remove(), bannerMs);
}
