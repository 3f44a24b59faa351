import { arthropods } from './creatures/arthropods.ts';
import { birds } from './creatures/birds.ts';
import { cephalopods } from './creatures/cephalopods.ts';
import { corals } from './creatures/corals.ts';
import { fishes } from './creatures/fishes.ts';
import { flyers } from './creatures/flyers.ts';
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

/** Every creature of the world, drawn for this game when it is asked for; by the genus' id. */
export const figures: Record<string, () => Drawing> = {
  ...arthropods,
  ...birds,
  ...cephalopods,
  ...corals,
  ...fishes,
  ...flyers,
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
