import { nextFitFontSize } from '@/foundation/fitFontSize';
import { fit, keyCap, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';

type Pair<Value> = { a: Value; b: Value };

/** Two labels side by side on their way to one size that fits both. */
export type KeyPairFit = {
  size: number;
  /** Whether each key keeps its icon; null while that is open. */
  icons: Pair<boolean> | null;
  done: boolean;
};

const fullSize = type.buttonSm.fontSize;
const floor = fullSize * fit.minScale.text;
const iconRoom = keyCap.icon + space.sm;

/** Letters grow with the phone's text size as far as there is room. */
export const keyPairStart = (scale: number): KeyPairFit => ({
  size: fullSize * scale,
  icons: null,
  done: false,
});

/**
 * The next step, from the widths of both labels at the size tried last. Both shrink together; where even the
 * floor is too wide, the label that is worse off gives up its icon.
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
