/**
 * `npm run chaos signIn 1000`: plays 1000 rounds of a test game with random faults (`e2e/chaos`). A
 * third number is the first round: `npm run chaos signIn 1 417` repeats round 417.
 */
import { run } from './run.ts';

const [game, rounds = '100', first = '1'] = process.argv.slice(2);
if (!game) throw new Error('Name a test game: scan for e2e/chaos/scan.e2e.ts.');
await run('playwright', ['test', `e2e/chaos/${game}`, '--reporter=dot', '--trace=off'], {
  env: { BUILDS: 'play,plain', ROUNDS: rounds, FIRST_ROUND: first },
});
