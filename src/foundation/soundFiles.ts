export type SoundFile = { name: string; file: number; volume: number; loop?: boolean };

/** `npm run sounds` generates the files. */
export const soundFiles = {
  start: { name: 'scan-start', file: require('@assets/sounds/scan-start.wav'), volume: 0.6 },
  sweepLoop: {
    name: 'scan-sweep-loop',
    file: require('@assets/sounds/scan-sweep-loop.wav'),
    volume: 0.45,
    loop: true,
  },
  latch: { name: 'scan-latch', file: require('@assets/sounds/scan-latch.wav'), volume: 0.6 },
  partSnap: { name: 'part-snap', file: require('@assets/sounds/part-snap.wav'), volume: 0.6 },
  revealStroke: {
    name: 'reveal-stroke',
    file: require('@assets/sounds/reveal-stroke.wav'),
    volume: 0.65,
  },
  uiTick: { name: 'ui-tick', file: require('@assets/sounds/ui-tick.wav'), volume: 0.5 },
  badgeUp: { name: 'badge-up', file: require('@assets/sounds/badge-up.wav'), volume: 0.65 },
  sweepClick: { name: 'sweep_click', file: require('@assets/sounds/sweep_click.wav'), volume: 0.6 },
  sweepNoise: {
    name: 'sweep_noise',
    file: require('@assets/sounds/sweep_noise.wav'),
    volume: 0.06,
    loop: true,
  },
  celebrateNew: {
    name: 'celebrate-new',
    file: require('@assets/sounds/celebrate-new.wav'),
    volume: 0.65,
  },
  celebrateFamiliar: {
    name: 'celebrate-familiar',
    file: require('@assets/sounds/celebrate-familiar.wav'),
    volume: 0.55,
  },
  celebrateStamp: {
    name: 'celebrate-stamp',
    file: require('@assets/sounds/celebrate-stamp.wav'),
    volume: 0.65,
  },
  celebrateAssembled: {
    name: 'celebrate-assembled',
    file: require('@assets/sounds/celebrate-assembled.wav'),
    volume: 0.65,
  },
  celebrateFirst: {
    name: 'celebrate-first',
    file: require('@assets/sounds/celebrate-first.wav'),
    volume: 0.65,
  },
  sealStamp: { name: 'seal-stamp', file: require('@assets/sounds/seal-stamp.wav'), volume: 0.65 },
  finishShine: {
    name: 'finish-shine',
    file: require('@assets/sounds/finish-shine.wav'),
    volume: 0.65,
  },
} satisfies Record<string, SoundFile>;

export type SoundName = keyof typeof soundFiles;

/** Twelve tones that rise through one octave in eleven equal steps. */
export const sweepTones: SoundFile[] = [
  require('@assets/sounds/sweep_tone_00.wav'),
  require('@assets/sounds/sweep_tone_01.wav'),
  require('@assets/sounds/sweep_tone_02.wav'),
  require('@assets/sounds/sweep_tone_03.wav'),
  require('@assets/sounds/sweep_tone_04.wav'),
  require('@assets/sounds/sweep_tone_05.wav'),
  require('@assets/sounds/sweep_tone_06.wav'),
  require('@assets/sounds/sweep_tone_07.wav'),
  require('@assets/sounds/sweep_tone_08.wav'),
  require('@assets/sounds/sweep_tone_09.wav'),
  require('@assets/sounds/sweep_tone_10.wav'),
  require('@assets/sounds/sweep_tone_11.wav'),
].map((file, index) => ({
  name: `sweep_tone_${String(index).padStart(2, '0')}`,
  file,
  volume: 0.5,
}));
