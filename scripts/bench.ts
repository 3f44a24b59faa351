/**
 * `npm run bench`: measures speed and size, each against a baseline from the same run. `npm run
 * bench lists friends` runs one benchmark alone, here a single list.
 */
import { benchHour } from '../bench/hour.ts';
import { benchLists } from '../bench/lists.ts';
import { benchMap } from '../bench/map.ts';
import { benchStart } from '../bench/start.ts';
import { benchSweep } from '../bench/sweep.ts';
import { stop } from './run.ts';

const benches = {
  start: benchStart,
  map: benchMap,
  sweep: benchSweep,
  lists: benchLists,
  hour: benchHour,
};
const [wanted, part] = process.argv.slice(2);
if (wanted && !(wanted in benches)) {
  stop(`There is no benchmark "${wanted}", only: ${Object.keys(benches).join(', ')}.`);
}
for (const [name, bench] of Object.entries(benches)) {
  if (!wanted || wanted === name) await bench(part);
}
