import { Fragment, type ReactNode, useState } from 'react';
import { longestWord, nextWrapFontSize } from '@/foundation/fitFontSize';
import { MeasuredCopy } from '@/foundation/ui/MeasuredCopy';
import { device } from '@/platform/device/device';
import { fit } from '@/tokens/layout';
import { lineHeight, type } from '@/tokens/palette';
import { FRIEND_NAME_LINES } from './friendTiles';

type Measure = { wordWidth?: number; lines?: number };
type Fitting = {
  key: string;
  size: number;
  done: boolean;
  found: Readonly<Record<string, Measure>>;
};

/**
 * One letter size for the names on all tiles: the largest at which each fits its lines and no word is broken.
 * `measure` is to be drawn, and is not seen.
 */
export function useTileNameFit(
  names: readonly string[],
  budget: number,
  scale: number,
): { size: number; measure: ReactNode } {
  const distinct = [...new Set(names)];
  const full = type.caption.fontSize * scale;
  const line = lineHeight.caption * scale;
  const key = JSON.stringify([distinct, budget, full]);
  const start: Fitting = { key, size: full, done: false, found: {} };
  const [latest, setFitting] = useState(start);
  const { size, done } = latest.key === key ? latest : start;

  const next = ({ wordWidth = 0, lines = 0 }: Measure) =>
    nextWrapFontSize({
      current: size,
      floor: type.caption.fontSize * fit.minScale.text,
      wordWidth,
      lines,
      maxLines: FRIEND_NAME_LINES,
      budget,
      pixelRatio: device.pixelRatio(),
    });

  const measured = (name: string, part: Measure) =>
    setFitting((before) => {
      const now = before.key === key && before.size === size ? before : { ...start, size };
      const found = { ...now.found, [name]: { ...now.found[name], ...part } };
      const all = distinct.map((each) => found[each] ?? {});
      if (all.some(({ wordWidth, lines }) => wordWidth === undefined || lines === undefined)) {
        return { ...now, found };
      }
      const sizes = all.flatMap((each) => next(each) ?? []);
      return sizes.length > 0
        ? { key, size: Math.min(...sizes), done: false, found: {} }
        : { key, size, done: true, found };
    });

  const look = { ...type.caption, fontSize: size, lineHeight: line };
  const measure = !done && budget > 0 && (
    <Fragment key={`${key} ${size}`}>
      {distinct.map((name) => (
        <Fragment key={name}>
          <MeasuredCopy style={look} onLayout={({ width }) => measured(name, { wordWidth: width })}>
            {longestWord(name)}
          </MeasuredCopy>
          <MeasuredCopy
            style={look}
            width={budget}
            onLayout={({ height }) => measured(name, { lines: Math.round(height / line) })}
          >
            {name}
          </MeasuredCopy>
        </Fragment>
      ))}
    </Fragment>
  );
  return { size, measure };
}
