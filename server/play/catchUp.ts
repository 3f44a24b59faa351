import type { PlayerCall } from '../http/endpoint.ts';
import { fetchHomeStone } from './pouch.ts';
import { beginTurn, type RequestContext } from './requestContext.ts';
import { endQuietWalk } from './walks.ts';
import { completeOvernight } from './whileAway.ts';

/**
 * Adds to the player's save what has happened since the last request. Returns the context of this
 * request.
 */
export function catchUp(call: PlayerCall): RequestContext {
  const context = beginTurn(call);
  // First, so that the summary of the walk contains nothing that came later.
  endQuietWalk(context);
  fetchHomeStone(context);
  completeOvernight(context);
  return context;
}
