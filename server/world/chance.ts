/** Returns random numbers from 0 (inclusive) to 1 (exclusive). */
export type Random = () => number;

/** Random number generator with a seed: the same parts always give the same numbers. */
export function seededRandom(...parts: (string | number)[]): Random {
  const seed = parts.join('|');
  let state = 0x811c9dc5;
  for (let at = 0; at < seed.length; at += 1) {
    state = Math.imul(state ^ seed.charCodeAt(at), 0x01000193);
  }
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export const pick = <T>(list: readonly T[], chance: Random): T =>
  list[Math.floor(chance() * list.length)]!;

export function pickWeighted<T>(list: readonly (readonly [T, number])[], chance: Random): T {
  let rest = chance() * list.reduce((sum, [, weight]) => sum + weight, 0);
  for (const [item, weight] of list) {
    rest -= weight;
    if (rest < 0) return item;
  }
  return list.at(-1)![0];
}

export function shuffled<T>(list: readonly T[], chance: Random): T[] {
  return list
    .map((item) => ({ item, order: chance() }))
    .sort((a, b) => a.order - b.order)
    .map(({ item }) => item);
}
