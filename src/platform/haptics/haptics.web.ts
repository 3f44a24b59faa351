import { logPhoneEvent } from '../phone/phoneState.web';
import type { HapticStyle, Haptics } from './haptics';

/** Duration of each vibration in milliseconds, in browsers that support it. */
const shakeMs: Record<HapticStyle | 'selection' | 'tick', number> = {
  light: 10,
  medium: 20,
  heavy: 35,
  soft: 8,
  selection: 5,
  tick: 4,
};
const successPattern = [20, 90, 30];

function play(kind: string, pattern: number | number[]): void {
  logPhoneEvent('haptics', { kind });
  // Before the first touch, browsers reject each vibration with a console warning.
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(pattern);
}

export const haptics: Haptics = {
  impact: (style) => play(style, shakeMs[style]),
  selection: () => play('selection', shakeMs.selection),
  success: () => play('success', successPattern),
  frequentTick: () => play('tick', shakeMs.tick),
  media: null,
};
