/** A cache of at most `most` entries. Drops the oldest first. */
export function createBoundedCache<Made>(most: number) {
  const kept = new Map<string, Made>();
  return (key: string, make: () => Made): Made => {
    let made = kept.get(key);
    if (made === undefined) {
      made = make();
      if (kept.size >= most) kept.delete(kept.keys().next().value!);
      kept.set(key, made);
    }
    return made;
  };
}
