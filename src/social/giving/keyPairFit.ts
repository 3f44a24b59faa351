import { nextFitFontSize } from '@/foundation/fitFontSize';
import { fit, keyCap, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';

type Pair<Value> = { a: Value; b: Value };

/** State of fitting two labels side by side at one font size. */
export type KeyPairFit = {
  size: number;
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
  icons: null,
  done: false,
});

/**
 * The next step, from both labels' widths at the last size. Both shrink together. If the minimum
 * size is still too wide, the label that exceeds its space most loses its icon.
 */
export function nextKeyPairFit(
  { size, icons }: KeyPairFit,
  widths: Pair<number>,
  room: number,
  pixelRatio: number,
): KeyPairFit {
  const fitsAtFloor = (width: number) => (width * floor) / size <= room - iconRoom;
  const kept = icons ?? { a: fitsAtFloor(widths.a), b: fitsAtFloor(widths.b) };
  const budgets = {
    a: room - (kept.a ? iconRoom : 0),
    b: room - (kept.b ? iconRoom : 0),
  };
  const worse = widths.b / budgets.b > widths.a / budgets.a ? 'b' : 'a';
  const [measured, budget] = [widths[worse], budgets[worse]];
  const next = nextFitFontSize({ current: size, floor, measured, budget, pixelRatio });
  if (next !== null) return { size: next, icons: kept, done: false };
  if (measured <= budget || !kept[worse]) return { size, icons: kept, done: true };
  return nextKeyPairFit(
    { size, icons: { ...kept, [worse]: false }, done: false },
    widths,
    room,
    pixelRatio,
  );
}
