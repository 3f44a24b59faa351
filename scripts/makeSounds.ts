/**
 * Makes every sound of the app, from nothing but the sums in `sounds/`: `npm run sounds`. All are
 * brought to one loudness and kept small, and the table printed at the end says how they came out.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { centreHz, loudness, peak, writeWav } from './sounds/measure.ts';
import { render, score } from './sounds/score.ts';
import { shrink } from './sounds/shrink.ts';

const targetLoudness = -17;
const maxPeak = 0.9;

const folder = new URL('../assets/sounds/', import.meta.url);
await mkdir(folder, { recursive: true });

const table = [];
for (const sound of score) {
  const clip = shrink(render(sound), sound.loops ?? false);
  const gain = 10 ** ((targetLoudness - (sound.softer ?? 0) - loudness(clip)) / 20);
  const level = { ...clip, samples: clip.samples.map((sample) => sample * gain) };
  if (peak(level) > maxPeak) {
    throw new Error(`${sound.name} would be cut off: its peak is ${peak(level).toFixed(2)}`);
  }
  const file = writeWav(level);
  await writeFile(new URL(`${sound.name}.wav`, folder), file);
  table.push({
    sound: sound.name,
    ms: Math.round(sound.length * 1000),
    loudness: Number(loudness(level).toFixed(1)),
    peak: Number(peak(level).toFixed(2)),
    'centre Hz': Math.round(centreHz(level)),
    rate: level.rate,
    kB: Math.round(file.length / 1024),
  });
}
console.table(table);
