import type { WalkSummary } from '../../src/contract/walks.ts';
import { HttpError } from '../http/httpError.ts';
import { gainXpQuietly } from '../play/experience.ts';
import { currentTarget } from '../play/goals.ts';
import { advanceKit } from '../play/kit.ts';
import type { RequestContext } from '../play/requestContext.ts';
import { endQuietWalk, endWalkSoon, noteWalkScan } from '../play/walks.ts';
import { sitesNear } from '../world/sites.ts';
import { findCreatures } from './fillCollection.ts';
import { fillPouch } from './fillPouch.ts';

const places = 8;
const creatures = 5;

/** Adds something to each row of the walk's summary. */
function bringEverything(context: RequestContext): void {
  const { save, lang } = context;
  const walk = save.walk!;
  const known = new Set(Object.keys(save.creatures));
  findCreatures(context, known.size + creatures);
  walk.newCards = Object.keys(save.creatures).filter((id) => !known.has(id));
  advanceKit(context, 'pickTarget', 'pointScan');
  gainXpQuietly(save, 240, lang);
  fillPouch(context, ['walk', 'walk']);
  currentTarget(context);
}

const nothingElse: Partial<WalkSummary> = {
  newCards: [],
  albums: [],
  xp: null,
  starterKit: null,
  walkTask: null,
  broughtHome: null,
  nextGoal: null,
  next: { kind: 'map' },
};

/** Creates a finished walk past the nearest sites, with an unread summary. */
export function comeHome(context: RequestContext, brought: 'everything' | 'route'): void {
  const { save } = context;
  if (!save.position) throw new HttpError(409, 'NO_POSITION');
  save.walk = null;
  const near = sitesNear(save.position, 2000, 60).filter(({ site }) => !site.isArea);
  for (const { site } of near.slice(0, places)) noteWalkScan(context, site, site.id);
  save.walk!.km = 2.4;
  if (brought === 'everything') bringEverything(context);
  endWalkSoon(context);
  endQuietWalk(context);
  if (save.walkSummary && brought === 'route') Object.assign(save.walkSummary, nothingElse);
}
