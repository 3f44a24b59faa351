/**
 * `npm run sounds`: synthesizes every sound of the app with the code in `sounds/`. Gives all of
 * them the same loudness, keeps the files small, and prints a table of the results.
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
    throw new Error(`${sound.name} would clip: its peak is ${peak(level).toFixed(2)}`);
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
