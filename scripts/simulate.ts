/**
 * `npm run simulate`: simulates a hundred players in small villages for thirty days, through the app's
 * API. Fails if two responses contradict each other. `npm run simulate 20 7` simulates 20 players for
 * a week. A third number is the first village: `npm run simulate 1 30 12` repeats village 12.
 */
import { availableParallelism } from 'node:os';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';
import {
  type Fault,
  simulateVillage,
  villagers,
} from '../server/testing/simulation/simulateVillage.ts';

type Played = { village: number; faults: Fault[] };

function playInThread(village: number, days: number): Promise<Played> {
  return new Promise((resolve, reject) => {
    const thread = new Worker(new URL(import.meta.url), { workerData: { village, days } });
    thread.once('message', resolve).once('error', reject);
  });
}

function report(played: Played[]): void {
  const faults = played.flatMap((one) =>
    one.faults.map((fault) => ({ ...fault, village: one.village })),
  );
  for (const [what, list] of Map.groupBy(faults, (fault) => fault.what)) {
    const { village, who, day, values } = list[0]!;
    console.log(`\n${list.length} × ${what}\n  village ${village}, day ${day}, ${who}:`, values);
  }
  console.log(`\n${faults.length} problems`);
  process.exitCode = faults.length > 0 ? 1 : 0;
}

async function playAll(players = 100, days = 30, first = 1): Promise<void> {
  const villages = Array.from({ length: Math.ceil(players / villagers) }, (_, i) => first + i);
  const played: Played[] = [];
  const playOn = async () => {
    for (let village = villages.shift(); village; village = villages.shift()) {
      played.push(await playInThread(village, days));
      console.log(`village ${village}: ${played.at(-1)!.faults.length} problems`);
    }
  };
  await Promise.all(Array.from({ length: availableParallelism() }, playOn));
  report(played);
}

if (isMainThread) await playAll(...process.argv.slice(2).map(Number));
else {
  const { village, days } = workerData as { village: number; days: number };
  parentPort?.postMessage({
    village,
    faults: await simulateVillage(village, days),
  } satisfies Played);
}
