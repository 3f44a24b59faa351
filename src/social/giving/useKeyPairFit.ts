import { useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { device } from '@/platform/device/device';
import { space } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { type KeyPairFit, keyPairStart, nextKeyPairFit } from './keyPairFit';

export const keyPairGap = space.sm;
export const keyPairPadX = space.sm;

/**
 * One letter size for two keys that share a row. While `measuring`, unseen copies of both labels are drawn in
 * `style`, and tell their widths to `onA` and `onB`.
 */
export function useKeyPairFit(labelA: string, labelB: string) {
  const scale = useFontScale(gifts.maxFontScale);
  const [width, setWidth] = useState(0);
  const pixelRatio = device.pixelRatio();
  const room = (width - keyPairGap) / 2 - 2 * keyPairPadX - 1 / pixelRatio;

  const key = JSON.stringify([labelA, labelB, room, scale]);
  type Fitting = KeyPairFit & { key: string; a?: number; b?: number };
  const start: Fitting = { ...keyPairStart(scale), key };
  const [latest, setFitting] = useState(start);
  const fitting = latest.key === key ? latest : start;

  const measured = (found: Pick<Fitting, 'a' | 'b'>) =>
    setFitting((before) => {
      const now = { ...(before.key === key ? before : start), ...found };
      const { a, b } = now;
      if (a === undefined || b === undefined) return now;
      return { ...nextKeyPairFit(now, { a, b }, room, pixelRatio), key };
    });

  const style = {
    ...type.buttonSm,
    fontSize: fitting.size,
    lineHeight: type.buttonSm.lineHeight * scale,
  };
  return {
    /** Grown already: the key must not enlarge it again. */
    style,
    icons: fitting.icons ?? { a: true, b: true },
    onRow: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
    onA: (layout: LayoutRectangle) => measured({ a: layout.width }),
    onB: (layout: LayoutRectangle) => measured({ b: layout.width }),
    measuring: width > 0 && !fitting.done,
  };
}
