/**
 * `npm run chaos signIn 1000`: plays as many rounds of a game with troubles (`e2e/chaos`) as it is told.
 * A third number is the round to begin with: `npm run chaos signIn 1 417` plays round 417 again.
 */
import { run } from './run.ts';

const [game, rounds = '100', first = '1'] = process.argv.slice(2);
if (!game) throw new Error('Which game? The files of e2e/chaos name them.');
await run('playwright', ['test', `e2e/chaos/${game}`, '--reporter=dot', '--trace=off'], {
  env: { BUILDS: 'play,plain', ROUNDS: rounds, FIRST_ROUND: first },
});
