/**
 * `npm test`: runs every check of the project. Prints each result, and at the end the full output
 * of those that failed.
 */
import { checkBundledFiles, checkBytecode } from './bundledFiles.ts';
import { run } from './run.ts';
import { gameBuild, plainBuild, showcaseBuild } from './webBuild.ts';

type Check = { name: string; work: () => Promise<unknown> };

const quiet = { quiet: true };

/**
 * Each inner list is a lane: lanes run in parallel, and their checks in order. Browser tests run in
 * a second round: they need the builds, and would slow the unit tests until they time out.
 */
const rounds: Check[][][] = [
  [
    [
      { name: 'types', work: () => run('tsc', ['--noEmit'], quiet) },
      { name: 'types for phones', work: () => run('tsc', ['-p', 'tsconfig.phone.json'], quiet) },
      {
        name: 'lint and format',
        work: () => run('biome', ['check', '--error-on-warnings'], quiet),
      },
      { name: 'folder structure', work: () => run('node', ['scripts/checkLayers.ts'], quiet) },
      { name: 'unit tests', work: () => run('jest', [], quiet) },
    ],
    [
      { name: 'browser builds', work: () => gameBuild().then(plainBuild).then(showcaseBuild) },
      {
        name: 'Android bundle',
        work: async () => {
          const folder = 'dist/android';
          const args = ['export', '-p', 'android', '--source-maps', '--output-dir', folder];
          await run('expo', args, quiet);
          await checkBytecode(folder);
          await checkBundledFiles(folder);
        },
      },
    ],
  ],
  [[{ name: 'browser tests', work: () => run('playwright', ['test'], quiet) }]],
];

const failures: { name: string; output: string }[] = [];
let passed = 0;

async function carryOut({ name, work }: Check): Promise<void> {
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

for (const lanes of rounds) {
  await Promise.all(
    lanes.map(async (checks) => {
      for (const check of checks) await carryOut(check);
    }),
  );
}

for (const { name, output } of failures) console.log(`\n--- ${name} ---\n${output}`);
console.log(`\nchecks: ${passed} passed, ${failures.length} failed`);
process.exitCode = failures.length > 0 ? 1 : 0;
