import { nextFitFontSize } from '@/foundation/fitFontSize';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { useFitting, useSlotWidth } from '@/foundation/ui/useFitting';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { device } from '@/platform/device/device';
import { fit, keyCap, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';

type Pair<Value> = { a: Value; b: Value };

/** State of fitting two labels side by side at one font size. */
type KeyPairFit = {
  size: number;
  /** At a large font scale, labels need the space of the icons more than the icons do. */
  leastWithIcon: number;
  /** Whether each button keeps its icon; null until decided. */
  icons: Pair<boolean> | null;
  done: boolean;
};

const fullSize = type.buttonSm.fontSize;
const floor = fullSize * fit.minScale.text;
const iconRoom = keyCap.icon + space.sm;

/** The font size grows with the device's font scale as far as there is space. */
export const keyPairStart = (scale: number): KeyPairFit => ({
  size: fullSize * scale,
  leastWithIcon: floor * scale,
  icons: null,
  done: false,
});

/**
 * The next step, from both labels' widths at the last size. Both shrink together. If the minimum
 * size is still too wide, the label that exceeds its space most loses its icon.
 */
export function nextKeyPairFit(
  { size, leastWithIcon, icons }: KeyPairFit,
  widths: Pair<number>,
  room: number,
  pixelRatio: number,
): KeyPairFit {
  const hasRoom = (width: number) => (width * leastWithIcon) / size <= room - iconRoom;
  const kept = icons ?? { a: hasRoom(widths.a), b: hasRoom(widths.b) };
  const budgets = {
    a: room - (kept.a ? iconRoom : 0),
    b: room - (kept.b ? iconRoom : 0),
  };
  const worse = widths.b / budgets.b > widths.a / budgets.a ? 'b' : 'a';
  const [measured, budget] = [widths[worse], budgets[worse]];
  const next = nextFitFontSize({ current: size, floor, measured, budget, pixelRatio });
  if (next !== null) return { size: next, leastWithIcon, icons: kept, done: false };
  if (measured <= budget || !kept[worse]) return { size, leastWithIcon, icons: kept, done: true };
  return nextKeyPairFit(
    { size, leastWithIcon, icons: { ...kept, [worse]: false }, done: false },
    widths,
    room,
    pixelRatio,
  );
}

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
