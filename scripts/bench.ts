/** `npm run bench`: speed and size, each beside its yardstick of the same run. A name runs one alone: `lists friends` a single list. */
import { benchHour } from '../bench/hour.ts';
import { benchLists } from '../bench/lists.ts';
import { benchMap } from '../bench/map.ts';
import { benchStart } from '../bench/start.ts';
import { benchSweep } from '../bench/sweep.ts';

const benches = {
  start: benchStart,
  map: benchMap,
  sweep: benchSweep,
  lists: benchLists,
  hour: benchHour,
};
const [wanted, part] = process.argv.slice(2);
for (const [name, bench] of Object.entries(benches)) {
  if (!wanted || wanted === name) await bench(part);
}
