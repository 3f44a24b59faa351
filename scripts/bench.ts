/** `npm run bench`: speed and size, each beside its yardstick of the same run. */
import { benchMap } from '../bench/map.ts';
import { benchStart } from '../bench/start.ts';
import { benchSweep } from '../bench/sweep.ts';

await benchStart();
await benchMap();
await benchSweep();
