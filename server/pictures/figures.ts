import { arthropods } from './creatures/arthropods.ts';
import { birds } from './creatures/birds.ts';
import { cephalopods } from './creatures/cephalopods.ts';
import { coalForest } from './creatures/coalForest.ts';
import { corals } from './creatures/corals.ts';
import { fishes } from './creatures/fishes.ts';
import { flatAmphibians } from './creatures/flatAmphibians.ts';
import { flyers } from './creatures/flyers.ts';
import { heavyMammals } from './creatures/heavyMammals.ts';
import { mammals } from './creatures/mammals.ts';
import { ornithischians } from './creatures/ornithischians.ts';
import { plants } from './creatures/plants.ts';
import { sauropods } from './creatures/sauropods.ts';
import { seaReptiles } from './creatures/seaReptiles.ts';
import { shells } from './creatures/shells.ts';
import { smallMammals } from './creatures/smallMammals.ts';
import { sprawlers } from './creatures/sprawlers.ts';
import { theropods } from './creatures/theropods.ts';
import { trilobites } from './creatures/trilobites.ts';
import type { Drawing } from './paint.ts';

/**
 * Silhouettes of all creatures by genus id. Each is a function, so that it is only drawn when
 * requested.
 */
export const figures: Record<string, () => Drawing> = {
  ...arthropods,
  ...birds,
  ...cephalopods,
  ...coalForest,
  ...corals,
  ...fishes,
  ...flatAmphibians,
  ...flyers,
  ...heavyMammals,
  ...mammals,
  ...ornithischians,
  ...plants,
  ...sauropods,
  ...seaReptiles,
  ...shells,
  ...smallMammals,
  ...sprawlers,
  ...theropods,
  ...trilobites,
};
