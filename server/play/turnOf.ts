import type { AskedByPlayer } from '../http/endpoint.ts';
import { fetchHomeStone } from './pouch.ts';
import { beginTurn, type Turn } from './turn.ts';
import { endQuietWalk } from './walks.ts';
import { completeOvernight } from './whileAway.ts';

/** Applies what has happened since the player's last request. */
function catchUp(turn: Turn): void {
  // First, so that the summary of the walk contains nothing that came later.
  endQuietWalk(turn);
  fetchHomeStone(turn);
  completeOvernight(turn);
}

/** Builds the context of a request. All endpoints call it, so every response has the same state. */
export function turnOf(call: AskedByPlayer): Turn {
  const turn = beginTurn(call);
  catchUp(turn);
  return turn;
}
