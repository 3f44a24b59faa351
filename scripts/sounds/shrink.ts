import { type Clip, shareAbove } from './measure.ts';

/** Each goes into the rate that sounds are made at without a rest. */
const rates = [12_000, 16_000, 24_000];
/** For what goes on quietly under other sounds. */
const loopRates = [8000, ...rates];
/** A file holds tones up to this share of its rate. */
const usable = 0.45;
/** What lies this far below a sound's loudest moment is not missed, in decibels. */
const unheard = -29.5;

const taps = 24;

/** Every n-th sample, after what they cannot hold was taken out. A loop stays one. */
function resample({ rate, samples }: Clip, to: number, loops: boolean): Clip {
  const step = rate / to;
  const reach = taps * step;
  const weights = Array.from({ length: 2 * reach + 1 }, (_, i) => {
    const x = ((i - reach) / step) * 2 * usable;
    const window = 0.5 + 0.5 * Math.cos((Math.PI * (i - reach)) / (reach + 1));
    return window * (x === 0 ? 1 : Math.sin(Math.PI * x) / (Math.PI * x));
  });
  const sum = weights.reduce((total, weight) => total + weight, 0);
  const at = (index: number) =>
    samples[loops ? (index + samples.length) % samples.length : index] ?? 0;
  const kept = new Float64Array(samples.length / step);
  return {
    rate: to,
    samples: kept.map(
      (_, i) =>
        weights.reduce((total, weight, tap) => total + weight * at(i * step + tap - reach), 0) /
        sum,
    ),
  };
}

/** The sound at the lowest rate that loses nothing to the ear. */
export function shrink(clip: Clip, loops: boolean): Clip {
  const rate =
    (loops ? loopRates : rates).find((each) => shareAbove(clip, usable * each) < unheard) ??
    clip.rate / 2;
  return resample(clip, rate, loops);
}
