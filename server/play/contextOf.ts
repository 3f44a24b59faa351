import type { PlayerCall } from '../http/endpoint.ts';
import { fetchHomeStone } from './pouch.ts';
import { beginTurn, type RequestContext } from './requestContext.ts';
import { endQuietWalk } from './walks.ts';
import { completeOvernight } from './whileAway.ts';

/** Applies what has happened since the player's last request. */
function catchUp(context: RequestContext): void {
  // First, so that the summary of the walk contains nothing that came later.
  endQuietWalk(context);
  fetchHomeStone(context);
  completeOvernight(context);
}

/** Builds the context of a request, and brings the player's save up to date. */
export function contextOf(call: PlayerCall): RequestContext {
  const context = beginTurn(call);
  catchUp(context);
  return context;
}
