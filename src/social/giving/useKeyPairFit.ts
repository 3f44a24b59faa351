import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { useFitting, useSlotWidth } from '@/foundation/ui/useFitting';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { device } from '@/platform/device/device';
import { space } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { type KeyPairFit, keyPairStart, nextKeyPairFit } from './keyPairFit';

export const keyPairGap = space.sm;
export const keyPairPadX = space.sm;

/** One font size for two buttons in a row. Render `measure`, which is invisible. */
export function useKeyPairFit(labelA: string, labelB: string) {
  const scale = useFontScale();
  const [place, row] = useSlotWidth();
  const pixelRatio = device.pixelRatio();
  const lookOf = ({ size }: KeyPairFit) => ({
    ...scaleTextStyle(type.buttonSm, scale),
    fontSize: size,
  });

  const { fit, copies } = useFitting<KeyPairFit>({
    of: [labelA, labelB, scale],
    room: place,
    start: keyPairStart(scale),
    samples: (now) => [labelA, labelB].map((words) => ({ words, style: lookOf(now) })),
    next: (now, [a, b], width) => {
      const room = (width - keyPairGap) / 2 - 2 * keyPairPadX - 1 / pixelRatio;
      return nextKeyPairFit(now, { a: a?.width ?? 0, b: b?.width ?? 0 }, room, pixelRatio);
    },
  });
  return {
    /** The font scale is already included: the button must not apply it again. */
    style: lookOf(fit),
    icons: fit.icons ?? { a: true, b: true },
    row,
    measure: copies,
  };
}
