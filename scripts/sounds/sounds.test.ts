import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { soundFiles, sweepTones } from '@/foundation/soundFiles';
import { type Clip, isTuned, loudness, peak, readWav } from './measure';

const folder = join(__dirname, '../../assets/sounds');
const clip = (name: string): Clip => readWav(readFileSync(join(folder, `${name}.wav`)));
const named = Object.values(soundFiles).map((sound) => ({ loop: false, ...sound }));
const once = [...named.filter((sound) => !sound.loop), ...sweepTones].map(({ name }) => name);
const loops = named.filter((sound) => sound.loop).map(({ name }) => name);

test('every sound in the code has a file, and every file is used', () => {
  const files = readdirSync(folder).map((file) => file.replace('.wav', ''));
  expect(files.sort()).toEqual([...once, ...loops].sort());
});

test.each(once)('%s is short, has the agreed loudness, and starts and ends in silence', (name) => {
  const sound = clip(name);
  const { rate, samples } = sound;
  expect(samples.length / rate).toBeLessThanOrEqual(1.5);
  expect(peak(sound)).toBeLessThan(0.9);
  expect(Math.abs(loudness(sound) + 17)).toBeLessThan(0.5);
  expect(Math.abs(samples[0] ?? 1)).toBeLessThan(0.003);
  expect(peak({ rate, samples: samples.subarray(-rate / 1000) })).toBeLessThan(0.005);
});

test.each(loops)('%s loops without a click', (name) => {
  const { samples } = clip(name);
  const steps = samples.map((sample, i) => Math.abs(sample - (samples.at(i - 1) ?? 0)));
  expect(steps[0]).toBeLessThanOrEqual(Math.max(...steps.subarray(1)));
});

test('the sweep’s tones rise by one octave in eleven equal steps, in tune', () => {
  for (const [index, { name }] of sweepTones.entries()) {
    expect(isTuned(clip(name), 440 * 2 ** (index / 11))).toBe(true);
  }
});

test('all sound files together stay small', () => {
  const bytes = readdirSync(folder).map((file) => statSync(join(folder, file)).size);
  expect(bytes.reduce((sum, size) => sum + size, 0)).toBeLessThan(360 * 1024);
});
