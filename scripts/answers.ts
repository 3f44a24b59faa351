/**
 * `npm run answers`: opens the app's screens with every answer of the server that lacks a field, or has
 * something odd in it, such as a word of a later server, and with ids that are numbers. It takes a quarter
 * of an hour. A word plays only the calls that hold it, `npm run answers /v1/looks`, and "ids" the numbers.
 */
import { availableParallelism } from 'node:os';
import { run } from './run.ts';

const [word = 'all'] = process.argv.slice(2);
const parts = Math.max(1, Math.floor(availableParallelism() / 2));
const play = (part: number) =>
  run('jest', ['src/shell/answers.test.tsx'], {
    env: { ANSWERS: word, PART: `${part}/${parts}` },
    quiet: true,
  });

const played = Array.from({ length: parts }, (_, index) =>
  play(index + 1).catch((error: Error) => {
    console.log(error.message);
    process.exitCode = 1;
  }),
);
await Promise.all(played);
if (!process.exitCode) console.log('Every screen holds, whatever an answer lacks.');
