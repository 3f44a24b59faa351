/**
 * `npm test`: every check of the project. Those that share nothing run side by side; each tells its
 * result, and the output of one that failed is shown whole at the end.
 */
import { run } from './run.ts';
import { plainBuild, playBuild, showcaseBuild } from './webBuild.ts';

type Check = { name: string; work: () => Promise<unknown> };

const quiet = { quiet: true };

/** Browser tests need their builds, and take the longest: whatever can run beside them does. */
const lanes: Check[][] = [
  [
    { name: 'types', work: () => run('tsc', ['--noEmit'], quiet) },
    { name: 'lint and format', work: () => run('biome', ['check', '--error-on-warnings'], quiet) },
    { name: 'unit tests', work: () => run('jest', ['--maxWorkers=4'], quiet) },
    {
      name: 'Android bundle',
      work: () => run('expo', ['export', '-p', 'android', '--output-dir', 'dist/android'], quiet),
    },
  ],
  [
    { name: 'browser builds', work: () => playBuild().then(plainBuild).then(showcaseBuild) },
    { name: 'browser tests', work: () => run('playwright', ['test'], quiet) },
  ],
];

const failures: { name: string; output: string }[] = [];
let passed = 0;

await Promise.all(
  lanes.map(async (checks) => {
    for (const { name, work } of checks) {
      const started = Date.now();
      try {
        await work();
        passed += 1;
        console.log(`passed  ${name} (${Math.round((Date.now() - started) / 1000)} s)`);
      } catch (error) {
        failures.push({ name, output: error instanceof Error ? error.message : String(error) });
        console.log(`FAILED  ${name}`);
      }
    }
  }),
);

for (const { name, output } of failures) console.log(`\n--- ${name} ---\n${output}`);
console.log(`\nchecks: ${passed} passed, ${failures.length} failed`);
process.exitCode = failures.length > 0 ? 1 : 0;
