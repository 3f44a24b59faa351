import { colors } from '@/tokens/palette';
import { phoneState } from '../phone/phoneState.web';
import { addSystemStyles, element, systemLayer } from '../phone/systemDialog.web';
import type { Keyboard } from './keyboard';

/** Smaller changes come from the browser's own toolbars. */
const leastKeyboardPx = 100;

const isTyping = () => document.activeElement instanceof HTMLInputElement;

/** The top of the simulated keyboard, or that of a real one in a phone's browser. */
function topNow(): number | null {
  const { keyboardPx } = phoneState.get().settings;
  if (keyboardPx > 0) return isTyping() ? window.innerHeight - keyboardPx : null;
  const seen = window.visualViewport;
  const bottom = seen ? seen.offsetTop + seen.height : window.innerHeight;
  return window.innerHeight - bottom > leastKeyboardPx ? bottom : null;
}

let drawn: HTMLElement | null = null;

/** Covers the app where the simulated keyboard is. */
function draw(): void {
  drawn?.remove();
  drawn = null;
  const { keyboardPx } = phoneState.get().settings;
  if (keyboardPx === 0 || !isTyping()) return;
  addSystemStyles(
    'keyboard',
    `.keyboard { position: fixed; inset: auto 0 0; z-index: ${systemLayer}; background: ${colors.surfaceHigh}; }`,
  );
  drawn = element('div');
  drawn.className = 'keyboard';
  drawn.style.height = `${keyboardPx}px`;
  document.body.append(drawn);
}

export const keyboard: Keyboard = {
  subscribe: (listener) => {
    const tell = () => {
      draw();
      listener(topNow());
    };
    tell();
    const unsubscribe = phoneState.subscribe(tell);
    document.addEventListener('focusin', tell);
    document.addEventListener('focusout', tell);
    window.visualViewport?.addEventListener('resize', tell);
    return () => {
      unsubscribe();
      document.removeEventListener('focusin', tell);
      document.removeEventListener('focusout', tell);
      window.visualViewport?.removeEventListener('resize', tell);
      drawn?.remove();
    };
  },
};
