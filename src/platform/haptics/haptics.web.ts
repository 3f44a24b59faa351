import { record } from '../phone/phoneState.web';
import type { HapticStyle, Haptics } from './hapticsTypes';

/** How long each feedback shakes a phone whose browser can, in milliseconds. */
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
  record('haptics', { kind });
  // Before the first touch a browser refuses, and says so in its console each time.
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(pattern);
}

export const haptics: Haptics = {
  impact: (style) => play(style, shakeMs[style]),
  selection: () => play('selection', shakeMs.selection),
  success: () => play('success', successPattern),
  frequentTick: () => play('tick', shakeMs.tick),
  media: null,
};
