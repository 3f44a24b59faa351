import type { ReactNode } from 'react';
import { longestWord, nextWrapFontSize } from '@/foundation/fitFontSize';
import { type Fit, useFitting } from '@/foundation/ui/useFitting';
import { device } from '@/platform/device/device';
import { fit } from '@/tokens/layout';
import { lineHeight, type } from '@/tokens/palette';
import { FRIEND_NAME_LINES } from './friendTiles';

/**
 * One font size for the names on all tiles: the largest at which every name fits without breaking a
 * word. Render `measure`, which is invisible.
 */
export function useTileNameFit(
  names: readonly string[],
  budget: number,
  scale: number,
): { size: number; measure: ReactNode } {
  const distinct = [...new Set(names)];
  const full = type.caption.fontSize * scale;
  const line = lineHeight.caption * scale;

  const { fit: now, copies } = useFitting<Fit>({
    of: [distinct, budget, full],
    room: budget,
    start: { size: full, done: false },
    samples: ({ size }) => {
      if (budget <= 0) return [];
      const style = { ...type.caption, fontSize: size, lineHeight: line };
      return [
        ...distinct.map((name) => ({ words: longestWord(name), style })),
        ...distinct.map((words) => ({ words, style, width: budget })),
      ];
    },
    next: ({ size }, measured) => {
      const sizes = distinct.flatMap((_, at) => {
        const next = nextWrapFontSize({
          current: size,
          floor: type.caption.fontSize * fit.minScale.text,
          wordWidth: measured[at]?.width ?? 0,
          lines: Math.round((measured[distinct.length + at]?.height ?? 0) / line),
          maxLines: FRIEND_NAME_LINES,
          budget,
          pixelRatio: device.pixelRatio(),
        });
        return next ?? [];
      });
      return sizes.length > 0 ? { size: Math.min(...sizes), done: false } : { size, done: true };
    },
  });
  return { size: now.size, measure: copies };
}
