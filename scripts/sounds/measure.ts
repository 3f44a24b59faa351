export type Clip = { rate: number; samples: Float64Array };

const headerBytes = 44;

export function writeWav({ rate, samples }: Clip): Buffer {
  const file = Buffer.alloc(headerBytes + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  for (const [index, sample] of samples.entries()) {
    file.writeInt16LE(Math.round(sample * 32767), headerBytes + index * 2);
  }
  return file;
}

/** Reads the files that `writeWav` writes. */
export function readWav(file: Buffer): Clip {
  const samples = new Float64Array((file.length - headerBytes) / 2);
  for (let i = 0; i < samples.length; i += 1) {
    samples[i] = file.readInt16LE(headerBytes + i * 2) / 32767;
  }
  return { rate: file.readUInt32LE(24), samples };
}

export const peak = ({ samples }: Clip): number =>
  samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

type Biquad = { b: [number, number, number]; a: [number, number] };

function filter(samples: Float64Array, { b, a }: Biquad): Float64Array {
  let x1 = 0;
  let x2 = 0;
  let y1 = 0;
  let y2 = 0;
  return samples.map((x) => {
    const y = b[0] * x + b[1] * x1 + b[2] * x2 - a[0] * y1 - a[1] * y2;
    x2 = x1;
    x1 = x;
    y2 = y1;
    y1 = y;
    return y;
  });
}

function highPass(rate: number, hz: number, q: number): Biquad {
  const k = Math.tan((Math.PI * hz) / rate);
  const norm = 1 + k / q + k * k;
  return {
    b: [1 / norm, -2 / norm, 1 / norm],
    a: [(2 * (k * k - 1)) / norm, (1 - k / q + k * k) / norm],
  };
}

/** The high-frequency shelf filter of ITU-R BS.1770, which models the listener's head. */
function headShelf(rate: number): Biquad {
  const k = Math.tan((Math.PI * 1681.97) / rate);
  const q = Math.SQRT1_2;
  const high = 10 ** (4 / 20);
  const middle = high ** 0.4997;
  const norm = 1 + k / q + k * k;
  return {
    b: [
      (high + (middle * k) / q + k * k) / norm,
      (2 * (k * k - high)) / norm,
      (high - (middle * k) / q + k * k) / norm,
    ],
    a: [(2 * (k * k - 1)) / norm, (1 - k / q + k * k) / norm],
  };
}

/** Small phone speakers play little below this. */
const speakerHz = 350;
/** The ear sums up the energy of a short sound over about this time. */
const earSeconds = 0.1;

/** Loudness of the loudest part, in decibels, as heard from a phone's speaker. */
export function loudness({ rate, samples }: Clip): number {
  const window = Math.round(earSeconds * rate);
  // Silence at the end, so that the measuring window fits a shorter sound.
  const padded = new Float64Array(samples.length + window);
  padded.set(samples);
  const heard = filter(filter(padded, headShelf(rate)), highPass(rate, speakerHz, Math.SQRT1_2));
  let energy = 0;
  let loudest = 0;
  heard.forEach((sample, index) => {
    energy += sample ** 2 - (heard[index - window] ?? 0) ** 2;
    loudest = Math.max(loudest, energy);
  });
  return 10 * Math.log10(loudest / window);
}

/** Amplitude of one frequency. */
function strengthAt({ rate, samples }: Clip, hz: number): number {
  let real = 0;
  let imaginary = 0;
  const turn = (2 * Math.PI * hz) / rate;
  const windowTurn = (2 * Math.PI) / samples.length;
  samples.forEach((sample, index) => {
    // A window function with soft edges, so that neighbouring frequencies do not leak in.
    const seen = sample * (1 - Math.cos(windowTurn * (index + 0.5)));
    real += seen * Math.cos(turn * index);
    imaginary += seen * Math.sin(turn * index);
  });
  return Math.hypot(real, imaginary);
}

/** Window for measuring clicks. The ear hears anything this short as a single click. */
const momentSeconds = 0.005;

function loudestMoment({ rate, samples }: Clip): number {
  const window = Math.round(momentSeconds * rate);
  let energy = 0;
  let loudest = 0;
  samples.forEach((sample, index) => {
    energy += sample ** 2 - (samples[index - window] ?? 0) ** 2;
    loudest = Math.max(loudest, energy);
  });
  return loudest;
}

/** The loudest part above `hz`, in decibels relative to the loudest part of the whole sound. */
export function shareAbove(clip: Clip, hz: number): number {
  const pass = highPass(clip.rate, hz, Math.SQRT1_2);
  const high = { ...clip, samples: filter(filter(clip.samples, pass), pass) };
  return 10 * Math.log10(loudestMoment(high) / loudestMoment(clip));
}

/** Whether the sound has a tone at `hz`, within a few hundredths of a semitone. */
export function isTuned(clip: Clip, hz: number): boolean {
  const slightly = 2 ** (8 / 1200);
  const strength = strengthAt(clip, hz);
  return [hz / slightly, hz * slightly].every((near) => strengthAt(clip, near) < strength);
}

/** Mean frequency, weighted by energy: low sounds warm, high sounds sharp. */
export function centreHz(clip: Clip): number {
  let weighted = 0;
  let total = 0;
  for (let hz = 100; hz < clip.rate / 2; hz *= 2 ** (1 / 12)) {
    const energy = strengthAt(clip, hz) ** 2 * hz;
    weighted += energy * Math.log2(hz);
    total += energy;
  }
  return 2 ** (weighted / total);
}
