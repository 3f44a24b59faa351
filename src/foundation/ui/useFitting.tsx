import { useRef, useState } from 'react';
import type { TextStyle } from 'react-native';
import type { RememberedFits } from '@/foundation/rememberedFits';
import { MeasuredCopy } from './MeasuredCopy';
import { measureRounding } from './measureRounding';
import type { Size } from './sizeNow';

/** What has come of fitting so far: the size of the letters, and whatever else gives way to the room. */
export type Fit = { size: number; done: boolean };

/** A text to be measured: on one line, or wrapped at a width. */
type Sample = { words: string; style: TextStyle; width?: number };

type Job<Now extends Fit> = {
  /** All that decides how it fits. */
  of: readonly unknown[];
  /** How others of this kind were fitted. Not for a text that makes its own room, such as a key's. */
  fits?: RememberedFits<Now>;
  start: Now;
  /** What is measured at each try; nothing while the room is not known. */
  samples: (now: Now) => readonly Sample[];
  /** What to try next, or the same as `done`, when the samples take so much room. */
  next: (now: Now, measured: readonly Size[]) => Now;
};

/**
 * The machine behind all letters that shrink to fit. It measures unseen copies, has `next` say what to try, and so
 * on until that is done. `copies` are to be drawn.
 */
export function useFitting<Now extends Fit>(job: Job<Now>) {
  const { of, fits, start, samples, next } = job;
  const key = JSON.stringify(of);
  const begun = { key, fit: fits?.of(key) ?? start, tries: 0 };
  const [latest, setLatest] = useState(begun);
  const { fit, tries } = latest.key === key ? latest : begun;

  const onMeasured = (measured: readonly Size[]) => {
    const now = next(fit, measured);
    if (now.done) fits?.add(key, now);
    setLatest({ key, fit: now, tries: tries + 1 });
  };
  // Copies of another try are others: one that turns out as large as the last would not tell.
  const copies = !fit.done && (
    <Copies key={`${key} ${tries}`} samples={samples(fit)} onMeasured={onMeasured} />
  );
  return { fit, copies };
}

const tolerance = 0.01;

/** How wide a line is. In a slot that is only as wide as its text it fits, however both are calculated. */
export const lineWidth = (copy: Size | undefined): number =>
  copy ? copy.width - measureRounding - tolerance : 0;

type CopiesProps = {
  samples: readonly Sample[];
  onMeasured: (measured: readonly Size[]) => void;
};

function Copies({ samples, onMeasured }: CopiesProps) {
  const measured = useRef(new Map<number, Size>()).current;
  return samples.map(({ words, ...sample }, at) => (
    <MeasuredCopy
      // biome-ignore lint/suspicious/noArrayIndexKey: a sample is its place in the order
      key={at}
      {...sample}
      onSize={(size) => {
        measured.set(at, size);
        const all = samples.flatMap((_, each) => measured.get(each) ?? []);
        if (all.length === samples.length) onMeasured(all);
      }}
    >
      {words}
    </MeasuredCopy>
  ));
}
