import { fieldsOf } from '@/contract/fieldsOf';

/** Where a message of the server leads. */
export type PushTarget =
  { to: 'point'; pointId: string } | { to: 'map' } | { to: 'home' } | { to: 'trades' };

const worldEvents: unknown[] = ['washout', 'frostHeave', 'lowTide'];

/** Null for data that no message of the game carries. */
export function readPushTarget(data: unknown): PushTarget | null {
  const { kind, pointId } = fieldsOf(data);
  if (worldEvents.includes(kind)) {
    const id = typeof pointId === 'string' ? pointId.trim() : '';
    return id ? { to: 'point', pointId: id } : null;
  }
  if (kind === 'walkCall') return { to: 'map' };
  if (kind === 'homeCall') return { to: 'home' };
  return kind === 'tradeReceived' ? { to: 'trades' } : null;
}
