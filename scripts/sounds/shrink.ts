import { type Clip, shareAbove } from './measure.ts';

/** Sample rates that divide the original rate without a remainder. */
const rates = [12_000, 16_000, 24_000];
/** For quiet loops below other sounds. */
const loopRates = [8000, ...rates];
/** A file can hold tones up to this fraction of its sample rate. */
const usable = 0.45;
/** Decibels relative to a sound's loudest part. Anything quieter is not missed. */
const unheard = -29.5;

const taps = 24;

/**
 * Takes every n-th sample, after removing the tones that the lower rate cannot hold. A loop stays
 * seamless.
 */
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

/** The sound at the lowest sample rate without an audible loss. */
export function shrink(clip: Clip, loops: boolean): Clip {
  const rate =
    (loops ? loopRates : rates).find((each) => shareAbove(clip, usable * each) < unheard) ??
    clip.rate / 2;
  return resample(clip, rate, loops);
}
