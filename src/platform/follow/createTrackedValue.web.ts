import { Animated } from 'react-native';

export type Follower = (value: number) => void;

/** Current value and followers of each animated value. One listener updates all its followers. */
export const followersOf = new WeakMap<Animated.Value, { now: number; followers: Set<Follower> }>();

export function createTrackedValue(initial: number): Animated.Value {
  const value = new Animated.Value(initial);
  const entry = { now: initial, followers: new Set<Follower>() };
  followersOf.set(value, entry);
  value.addListener(({ value: now }) => {
    entry.now = now;
    for (const follow of entry.followers) follow(now);
  });
  return value;
}
