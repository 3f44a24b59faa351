/** The sample rate of most phones. Files are reduced to the lowest rate without an audible loss. */
export const sampleRate = 48_000;
/** A wooden bar has no overtones above this. */
const highestHz = 10_000;

type Strike = {
  /** Seconds from the start until the mallet strikes. */
  at?: number;
  hz: number;
  level?: number;
  /** Seconds until the note has faded to a third. */
  ring?: number;
  /** Strength of the overtones that a harder mallet adds, 0 to 1. */
  bright?: number;
  /** Loudness of the mallet's knock. */
  knock?: number;
};

export const seconds = (length: number): number => Math.round(length * sampleRate);

/** Coefficient of a running mean that works as a low-pass filter at `hz`. */
const follow = (hz: number): number => 1 - Math.exp((-2 * Math.PI * hz) / sampleRate);

/** Seeded noise, so that the sound files change only when this code does. */
function createNoise(seed: number): () => number {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) | 0;
    return state / 2 ** 31;
  };
}

/**
 * Partials of a tuned wooden bar: the second is two octaves above the first, the third almost ten
 * times as high. Both fade long before the note itself, which makes it sound like wood.
 */
const partials = [
  { ratio: 1, level: 1, ring: 1 },
  { ratio: 4, level: 0.3, ring: 0.24 },
  { ratio: 10, level: 0.1, ring: 0.07 },
];
const attack = 0.0012;
const mallet = follow(1650);
const felt = follow(950);

/**
 * Adds one struck bar. If the sound is a loop, a note that is longer than it continues at the
 * start.
 */
export function strikeBar(
  out: Float64Array,
  { at = 0, hz, level = 1, ring = 0.12, bright = 0.5, knock = 0.08 }: Strike,
  loops = false,
): void {
  const start = seconds(at);
  const noise = createNoise(Math.round(hz));
  let soft = 0;
  const length = Math.min(seconds(ring * 9), loops ? out.length : out.length - start);
  for (let i = 0; i < length; i += 1) {
    const t = i / sampleRate;
    let sample = 0;
    for (const [index, partial] of partials.entries()) {
      const frequency = hz * partial.ratio;
      if (frequency > highestHz) continue;
      const awake = index === 0 ? 1 : bright;
      const fall = Math.exp(-t / (ring * partial.ring));
      sample += partial.level * awake * fall * Math.sin(2 * Math.PI * frequency * t);
    }
    soft += mallet * (noise() - soft);
    sample += knock * soft * Math.exp(-t / 0.004) * 5.7;
    const target = (start + i) % out.length;
    out[target] = (out[target] ?? 0) + level * sample * (1 - Math.exp(-t / attack));
  }
}

/** A soft thump: a low bar whose pitch falls a little, like a stamp on paper. */
export function thump(out: Float64Array, at: number, hz: number, ring: number, level = 1): void {
  const start = seconds(at);
  const noise = createNoise(7);
  let phase = 0;
  let paper = 0;
  for (let i = 0; i < out.length - start; i += 1) {
    const t = i / sampleRate;
    phase += (2 * Math.PI * hz * (1 + 0.5 * Math.exp(-t / 0.012))) / sampleRate;
    paper += felt * (noise() - paper);
    const body = (Math.sin(phase) + 0.35 * Math.sin(2 * phase)) * Math.exp(-t / ring);
    const rustle = 2.3 * paper * Math.exp(-t / (ring * 0.35));
    out[start + i] = (out[start + i] ?? 0) + level * (body + rustle) * (1 - Math.exp(-t / attack));
  }
}

/** Noise around `hz`, with few higher tones. Its loudness follows `envelope`, from 0 to 1. */
export function breath(
  out: Float64Array,
  hz: (share: number) => number,
  envelope: (share: number) => number,
  seed: number,
): void {
  const noise = createNoise(seed);
  const input = Float64Array.from(out, noise);
  let low = 0;
  let band = 0;
  let air = 0;
  // Filters the same noise twice: the second pass starts in the state in which the first ended, so
  // that a loop has no audible seam.
  for (let round = 0; round < 2; round += 1) {
    for (let i = 0; i < out.length; i += 1) {
      const share = i / out.length;
      const tuning = 2 * Math.sin((Math.PI * hz(share)) / sampleRate);
      low += tuning * band;
      band += tuning * ((input[i] ?? 0) - low - 0.9 * band);
      air += follow(0.9 * hz(share)) * (band - air);
      if (round === 1) out[i] = (out[i] ?? 0) + air * envelope(share);
    }
  }
}
