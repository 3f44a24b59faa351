/** `npm run bench`: speed and size, each beside its yardstick of the same run. */
import { benchStart } from '../bench/start.ts';

await benchStart();
