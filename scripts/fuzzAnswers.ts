/**
 * `npm run fuzz`: opens the app's screens with damaged server responses: a missing field, an odd
 * value, an unknown code, or ids that are numbers. It takes a quarter of an hour. `npm run fuzz
 * /v1/looks` tests only the calls whose name contains this text, and `npm run fuzz ids` only the
 * numeric ids.
 */
import { run } from './run.ts';
import { workers } from './workers.ts';

const [word = 'all'] = process.argv.slice(2);
const parts = workers({ perCore: 0.5, gigabytesEach: 2 });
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
if (!process.exitCode) console.log('All screens handled the damaged responses.');
