import { asObject } from '@/contract/asObject';

/** The screen that a push notification opens. */
export type PushTarget =
  { to: 'point'; pointId: string } | { to: 'map' } | { to: 'home' } | { to: 'trades' };

const worldEvents = ['washout', 'frostHeave', 'lowTide'] as const;
const calls = ['walkCall', 'homeCall'] as const;
const news = ['tradeReceived'] as const;

const oneOf = <Kind extends string>(kinds: readonly Kind[], data: unknown): Kind | null =>
  kinds.find((kind) => kind === asObject(data).kind) ?? null;

/** The target of a notification about a point. */
export function readWorldEventTarget(data: unknown) {
  const kind = oneOf(worldEvents, data);
  const { pointId } = asObject(data);
  const id = typeof pointId === 'string' ? pointId.trim() : '';
  return kind && id ? { kind, pointId: id } : null;
}

export const readCallTarget = (data: unknown) => oneOf(calls, data);
export const readNewsTarget = (data: unknown) => oneOf(news, data);

/** Null if the data is not from one of the game's notifications. */
export function readPushTarget(data: unknown): PushTarget | null {
  const event = readWorldEventTarget(data);
  if (event) return { to: 'point', pointId: event.pointId };
  const call = readCallTarget(data);
  if (call) return { to: call === 'walkCall' ? 'map' : 'home' };
  return readNewsTarget(data) && { to: 'trades' };
}
