import { useCallback, useEffect, useLayoutEffect, useReducer, useRef } from 'react';
import type { TextStyle } from 'react-native';
import type { RememberedFits } from '@/foundation/rememberedFits';
import { device } from '@/platform/device/device';
import { MeasuredCopy } from './MeasuredCopy';
import { measureRounding } from './measureRounding';
import { type Size, sizeNow } from './sizeNow';
import { useSize } from './useSize';

/** The state of fitting a text: its font size, and further fields of the caller. */
export type Fit = { size: number; done: boolean };

/** A text to measure: on one line, or wrapped at a width. 'place' is the width of its parent. */
type Sample = { words: string; style: TextStyle; width?: number | 'place' };

/**
 * The slot of a fitted text. Its width, 0 until known, is not React state: most texts fit at their
 * first size and need no second render.
 */
export type Place = {
  width: number;
  listeners: Set<() => void>;
  /** Measures the slot now. A slot that is as wide as its text has changed with a new text. */
  update: () => void;
};

/** Returns a slot, and the props for the view to measure. */
export function useSlotWidth() {
  const place = useRef<Place>({ width: 0, listeners: new Set(), update: () => {} }).current;
  const view = useSize(({ width }) => {
    place.width = width;
    for (const tell of place.listeners) tell();
  });
  place.update = () => {
    place.width = sizeNow(view.ref.current)?.width || place.width;
  };
  return [place, view] as const;
}

type Job<Now extends Fit> = {
  /** All values that affect the fit, except for the width. */
  of: readonly unknown[];
  /** The available width. While it is 0, the samples are measured, but no size is tried. */
  room: Place | number;
  /**
   * Cache of earlier results. Do not use it for a text that determines the width of its slot, such
   * as a button's label.
   */
  fits?: RememberedFits<Now>;
  start: Now;
  /** The texts to measure at each step. */
  samples: (now: Now) => readonly Sample[];
  /** Returns the next size to try, or the same one with `done`, for the measured samples. */
  next: (now: Now, measured: readonly Size[], room: number) => Now;
};

const isSameLook = (a: Fit, b: Fit) =>
  JSON.stringify({ ...a, done: true }) === JSON.stringify({ ...b, done: true });

/**
 * Shrinks text to fit. Measures hidden copies and calls `next` until it returns `done`, all before
 * the first paint. The caller must render `copies`.
 */
export function useFitting<Now extends Fit>(job: Job<Now>) {
  const { of, room, fits, start, samples, next } = job;
  // Android rounds font sizes up to whole pixels, whose size changes with the screen's resolution.
  const asked = JSON.stringify([device.pixelRatio(), of]);
  const known = useRef({ asked, width: 0, turn: 0, key: '', fit: start }).current;
  const measured = useRef(new Map<string, Size>()).current;
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);

  const samplesOf = (fit: Now) =>
    samples(fit).map((sample) => ({ sample, id: `${known.turn} ${JSON.stringify(sample)}` }));
  /**
   * A slot that is only as wide as its text gets narrower when the text shrinks. Starting again
   * from the full size would then shrink the text with every layout, endlessly.
   */
  const stillFits = (width: number) => {
    if (known.asked !== asked || !known.fit.done || width <= 0 || width > known.width) return false;
    const shown = samplesOf(known.fit);
    const sizes = shown.flatMap(({ id }) => measured.get(id) ?? []);
    if (sizes.length < shown.length || shown.some(({ sample }) => sample.width)) return false;
    return isSameLook(next(known.fit, sizes, width), known.fit);
  };

  /**
   * Continues as far as possible with the current measurements. `wanted` lists the samples still to
   * be measured.
   */
  const fitOn = () => {
    const width = typeof room === 'number' ? room : room.width;
    const key = `${asked} ${width}`;
    if (known.key !== key && stillFits(width)) {
      fits?.add(key, known.fit);
      Object.assign(known, { width, key });
    }
    if (known.asked !== asked || (known.width > 0 && known.width !== width)) {
      known.turn += 1;
      measured.clear();
    }
    let fit = known.key === key ? known.fit : (fits?.of(key) ?? start);
    let wanted: { sample: Sample; id: string }[] = [];
    while (!fit.done) {
      wanted = samplesOf(fit);
      const sizes = wanted.flatMap(({ id }) => measured.get(id) ?? []);
      if (width <= 0 || wanted.length === 0 || sizes.length < wanted.length) break;
      fit = next(fit, sizes, width);
      if (!fit.done) continue;
      wanted = [];
      fits?.add(key, fit);
      // Also store it for an unknown width: the next text like this one most likely has the same
      // slot, and is then correct in its first render.
      fits?.add(`${asked} 0`, fit);
    }
    Object.assign(known, { asked, width, key, fit });
    return { fit, wanted };
  };

  const drawn = fitOn();
  const latest = useRef({ fitOn, drawn, start });
  latest.current = { fitOn, drawn, start };
  const check = useCallback(() => {
    const { fitOn, drawn, start } = latest.current;
    if (typeof room !== 'number' && room.width > 0 && !drawn.fit.done) room.update();
    const now = fitOn();
    const isDrawn = ({ id }: { id: string }) => drawn.wanted.some((copy) => copy.id === id);
    // Re-render at once after shrinking: neighbours with a shared font size must follow before the
    // first paint.
    const isNews = now.fit.done && !drawn.fit.done && !isSameLook(now.fit, start);
    if (isNews || !isSameLook(now.fit, drawn.fit) || !now.wanted.every(isDrawn)) drawAgain();
  }, [room]);
  useLayoutEffect(() => {
    check();
    if (typeof room === 'number') return;
    room.listeners.add(check);
    return () => void room.listeners.delete(check);
  }, [room, check]);
  // Remove the copies after painting, since they are no longer needed.
  const hasCopies = drawn.wanted.length > 0;
  useEffect(() => {
    if (hasCopies && known.fit.done) drawAgain();
  }, [hasCopies, known]);

  // Removes duplicates: two texts may have the same longest word.
  const unlike = new Map(drawn.wanted.map(({ id, sample }) => [id, sample]));
  const copies = Array.from(unlike, ([id, { words, ...look }]) => (
    <MeasuredCopy
      key={id}
      {...look}
      onSize={(size) => {
        measured.set(id, size);
        check();
      }}
    >
      {words}
    </MeasuredCopy>
  ));
  return { fit: drawn.fit, copies };
}

const tolerance = 0.01;

/**
 * The width of a measured line, less a tolerance. In a slot that is only as wide as its text, the
 * line must count as fitting despite rounding.
 */
export const lineWidth = (copy: Size | undefined): number =>
  copy ? copy.width - measureRounding - tolerance : 0;
