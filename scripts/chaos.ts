/**
 * `npm run chaos signIn 1000`: plays 1000 rounds of a test with random faults (`e2e/chaos`). A
 * third number is the first round: `npm run chaos signIn 1 417` repeats round 417.
 */
import { run } from './run.ts';

const [game, rounds = '100', first = '1'] = process.argv.slice(2);
if (!game) throw new Error('Name a file of e2e/chaos, for example: npm run chaos scan');
await run('playwright', ['test', `e2e/chaos/${game}`, '--reporter=dot', '--trace=off'], {
  env: { BUILDS: 'play,plain', ROUNDS: rounds, FIRST_ROUND: first },
});
