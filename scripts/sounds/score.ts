import { breath, sampleRate, seconds, strikeBar, thump } from './instruments.ts';

type Sound = {
  name: string;
  /** Seconds. */
  length: number;
  loops?: boolean;
  /** Decibels below the other sounds. */
  softer?: number;
  play: (out: Float64Array) => void;
};

const halfTonesFromA4 = (steps: number): number => 440 * 2 ** (steps / 12);

// All notes belong to A major without its semitones, so that sounds that overlap stay in harmony.
const note = {
  a3: halfTonesFromA4(-12),
  e4: halfTonesFromA4(-5),
  a4: halfTonesFromA4(0),
  b4: halfTonesFromA4(2),
  cs5: halfTonesFromA4(4),
  e5: halfTonesFromA4(7),
  fs5: halfTonesFromA4(9),
  a5: halfTonesFromA4(12),
  b5: halfTonesFromA4(14),
  cs6: halfTonesFromA4(16),
  e6: halfTonesFromA4(19),
  a6: halfTonesFromA4(24),
};

/** The sweep's tones rise by one octave in eleven equal steps. */
const toneCount = 12;
const toneHz = (index: number): number => note.a4 * 2 ** (index / (toneCount - 1));

type Melody = [at: number, hz: number, level?: number][];
const melody = (out: Float64Array, notes: Melody, ring: number, bright = 0.45) => {
  for (const [at, hz, level = 1] of notes) strikeBar(out, { at, hz, level, ring, bright });
};

const tones: Sound[] = Array.from({ length: toneCount }, (_, index) => ({
  name: `sweep_tone_${String(index).padStart(2, '0')}`,
  length: 0.22,
  play: (out) => strikeBar(out, { hz: toneHz(index), ring: 0.065, bright: 0.4, knock: 0.06 }),
}));

export const score: Sound[] = [
  {
    name: 'scan-start',
    length: 0.42,
    play: (out) =>
      melody(
        out,
        [
          [0, note.e4, 0.8],
          [0.085, note.a4],
        ],
        0.1,
      ),
  },
  {
    // A quiet pulse below the sweep's tones.
    name: 'scan-sweep-loop',
    length: 2,
    loops: true,
    softer: 8,
    play: (out) => {
      const beats: Melody = [
        [0, note.a3],
        [0.5, note.e4, 0.45],
        [1, note.a3, 0.7],
        [1.5, note.e4, 0.45],
      ];
      for (const [at, hz, level] of beats) {
        strikeBar(out, { at, hz, level, ring: 0.2, bright: 0.3, knock: 0.02 }, true);
      }
    },
  },
  {
    name: 'scan-latch',
    length: 0.4,
    play: (out) => {
      thump(out, 0, 196, 0.03, 0.5);
      melody(
        out,
        [
          [0.012, note.a4],
          [0.018, note.e5, 0.7],
        ],
        0.11,
        0.5,
      );
    },
  },
  {
    name: 'part-snap',
    length: 0.26,
    play: (out) =>
      melody(
        out,
        [
          [0, note.e5, 0.7],
          [0.05, note.a5],
        ],
        0.06,
        0.6,
      ),
  },
  {
    name: 'reveal-stroke',
    length: 0.5,
    play: (out) => {
      const rise = [note.a4, note.b4, note.cs5, note.e5, note.fs5, note.a5];
      melody(
        out,
        rise.map((hz, i) => [0.03 * i, hz, 0.45 + 0.1 * i]),
        0.075,
        0.3,
      );
      breath(
        out,
        (share) => 900 + 2200 * share,
        (share) => 0.1 * Math.sin(Math.PI * share) ** 2,
        3,
      );
    },
  },
  {
    // Played more often than all others together, so it is short and has few overtones.
    name: 'ui-tick',
    length: 0.06,
    play: (out) => strikeBar(out, { hz: note.e5, ring: 0.012, bright: 0.35, knock: 0.12 }),
  },
  {
    name: 'badge-up',
    length: 0.7,
    play: (out) =>
      melody(
        out,
        [
          [0, note.a4, 0.8],
          [0.09, note.cs5, 0.85],
          [0.18, note.e5],
        ],
        0.16,
      ),
  },
  {
    name: 'sweep_click',
    length: 0.12,
    play: (out) => {
      thump(out, 0, 260, 0.014, 0.6);
      strikeBar(out, { hz: note.a5, ring: 0.02, bright: 0.5, knock: 0.2 });
    },
  },
  {
    name: 'sweep_noise',
    length: 2,
    loops: true,
    play: (out) =>
      breath(
        out,
        () => 850,
        () => 1,
        11,
      ),
  },
  {
    name: 'celebrate-new',
    length: 0.88,
    play: (out) =>
      melody(
        out,
        [
          [0, note.a4, 0.75],
          [0.08, note.cs5, 0.8],
          [0.16, note.e5, 0.9],
          [0.27, note.a5],
          [0.27, note.e5, 0.5],
        ],
        0.2,
      ),
  },
  {
    name: 'celebrate-familiar',
    length: 0.5,
    play: (out) =>
      melody(
        out,
        [
          [0, note.cs5, 0.8],
          [0.09, note.e5],
        ],
        0.12,
        0.35,
      ),
  },
  { name: 'celebrate-stamp', length: 0.24, play: (out) => thump(out, 0, 330, 0.035) },
  {
    name: 'celebrate-assembled',
    length: 1.35,
    play: (out) => {
      const roll = [note.a3, note.e4, note.a4, note.cs5, note.e5, note.a5];
      melody(
        out,
        roll.map((hz, i) => [0.055 * i, hz, 0.7 + 0.05 * i]),
        0.28,
        0.4,
      );
      melody(
        out,
        [
          [0.5, note.cs6, 0.45],
          [0.6, note.e6, 0.4],
        ],
        0.22,
        0.3,
      );
    },
  },
  {
    name: 'celebrate-first',
    length: 1.2,
    play: (out) => {
      melody(
        out,
        [
          [0, note.e5, 0.8],
          [0.13, note.fs5, 0.85],
          [0.26, note.b5, 0.9],
        ],
        0.14,
      );
      melody(
        out,
        [
          [0.42, note.a5],
          [0.42, note.cs5, 0.6],
          [0.42, note.a4, 0.6],
        ],
        0.26,
      );
    },
  },
  {
    name: 'seal-stamp',
    length: 0.34,
    play: (out) => {
      thump(out, 0, 294, 0.03, 0.9);
      strikeBar(out, { at: 0.03, hz: note.a4, level: 0.4, ring: 0.1, bright: 0.6, knock: 0 });
    },
  },
  {
    name: 'finish-shine',
    length: 0.72,
    play: (out) =>
      melody(
        out,
        [
          [0, note.a5, 0.6],
          [0.06, note.cs6, 0.7],
          [0.12, note.e6, 0.8],
          [0.2, note.a6, 0.7],
        ],
        0.15,
        0.2,
      ),
  },
  ...tones,
];

const fadeShare = 0.25;

/** The complete sound, before its loudness is adjusted. All but loops fade out at the end. */
export function render({ length, loops = false, play }: Sound) {
  const samples = new Float64Array(seconds(length));
  play(samples);
  const fade = Math.round(samples.length * fadeShare);
  if (!loops) {
    for (let i = 0; i < fade; i += 1) {
      const last = samples.length - 1 - i;
      samples[last] = (samples[last] ?? 0) * Math.sin((Math.PI / 2) * (i / fade)) ** 2;
    }
  }
  return { rate: sampleRate, samples };
}
