import type { AskedByPlayer } from '../http/endpoint.ts';
import { fetchHomeStone } from './pouch.ts';
import { beginTurn, type Turn } from './turn.ts';
import { endQuietWalk } from './walks.ts';
import { completeOvernight } from './whileAway.ts';

/** What time has ended or brought since the player was last here. */
export function catchUp(turn: Turn): void {
  // First of all, so that its summary tells of nothing that came later.
  endQuietWalk(turn);
  fetchHomeStone(turn);
  completeOvernight(turn);
}

/** Begins to answer a player. Whatever is asked first, all answers start from the same state. */
export function turnOf(call: AskedByPlayer): Turn {
  const turn = beginTurn(call);
  catchUp(turn);
  return turn;
}
