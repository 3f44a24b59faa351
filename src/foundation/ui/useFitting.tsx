import { useCallback, useEffect, useLayoutEffect, useReducer, useRef } from 'react';
import type { TextStyle } from 'react-native';
import type { RememberedFits } from '@/foundation/rememberedFits';
import { MeasuredCopy } from './MeasuredCopy';
import { measureRounding } from './measureRounding';
import type { Size } from './sizeNow';
import { useSize } from './useSize';

/** What has come of fitting so far: the size of the letters, and whatever else gives way to the room. */
export type Fit = { size: number; done: boolean };

/** A text to be measured: on one line, or wrapped at a width or where its place ends. */
type Sample = { words: string; style: TextStyle; width?: number | 'place' };

/**
 * Where fitted letters stand. Its width, 0 while it is not known, is no state: most letters fit as they were drawn
 * at first, and need not be drawn again.
 */
export type Place = { width: number; listeners: Set<() => void> };

/** A place, and what its view takes. */
export function usePlace() {
  const place = useRef<Place>({ width: 0, listeners: new Set() }).current;
  const view = useSize(({ width }) => {
    place.width = width;
    for (const tell of place.listeners) tell();
  });
  return [place, view] as const;
}

type Job<Now extends Fit> = {
  /** All that decides how it fits, but for the room. */
  of: readonly unknown[];
  /** While the room is 0 the samples are measured, and nothing is tried. */
  room: Place | number;
  /** How others of this kind were fitted. Not for a text that makes its own room, such as a key's. */
  fits?: RememberedFits<Now>;
  start: Now;
  /** What is measured at each try. */
  samples: (now: Now) => readonly Sample[];
  /** What to try next, or the same as `done`, when the samples take so much room. */
  next: (now: Now, measured: readonly Size[], room: number) => Now;
};

const isSameLook = (a: Fit, b: Fit) =>
  JSON.stringify({ ...a, done: true }) === JSON.stringify({ ...b, done: true });

/**
 * The machine behind all letters that shrink to fit. It measures unseen copies, has `next` say what to try, and so
 * on until that is done, all before the letters are seen. `copies` are to be drawn.
 */
export function useFitting<Now extends Fit>(job: Job<Now>) {
  const { of, room, fits, start, samples, next } = job;
  const asked = JSON.stringify(of);
  const known = useRef({ asked, width: 0, turn: 0, key: '', fit: start }).current;
  const measured = useRef(new Map<string, Size>()).current;
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);

  const samplesOf = (fit: Now) =>
    samples(fit).map((sample) => ({ sample, id: `${known.turn} ${JSON.stringify(sample)}` }));
  /**
   * A slot that is only as wide as its text gets narrower when the text shrinks. To start again from the full size
   * would shrink the text at every layout, without an end.
   */
  const stillFits = (width: number) => {
    if (known.asked !== asked || !known.fit.done || width <= 0 || width > known.width) return false;
    const shown = samplesOf(known.fit);
    const sizes = shown.flatMap(({ id }) => measured.get(id) ?? []);
    if (sizes.length < shown.length || shown.some(({ sample }) => sample.width)) return false;
    return isSameLook(next(known.fit, sizes, width), known.fit);
  };

  /** As far as it can be told by now, and what has to be measured to go on. */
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
      // The next one like it is drawn so from the start: most likely it has the same room.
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
    const now = fitOn();
    const isDrawn = ({ id }: { id: string }) => drawn.wanted.some((copy) => copy.id === id);
    // Who has shrunk says so at once: letters beside it may have to follow before they are seen.
    const isNews = now.fit.done && !drawn.fit.done && !isSameLook(now.fit, start);
    if (isNews || !isSameLook(now.fit, drawn.fit) || !now.wanted.every(isDrawn)) drawAgain();
  }, []);
  useLayoutEffect(() => {
    check();
    if (typeof room === 'number') return;
    room.listeners.add(check);
    return () => void room.listeners.delete(check);
  }, [room, check]);
  // Copies that have told all can go when there is time.
  const isOver = drawn.wanted.length > 0;
  useEffect(() => {
    if (isOver && known.fit.done) drawAgain();
  }, [isOver, known]);

  // Two names may share their longest word.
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

/** How wide a line is. In a slot that is only as wide as its text it fits, however both are calculated. */
export const lineWidth = (copy: Size | undefined): number =>
  copy ? copy.width - measureRounding - tolerance : 0;
