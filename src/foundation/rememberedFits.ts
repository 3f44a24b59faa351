const most = 500;

export type RememberedFits<Fit> = {
  of: (key: string) => Fit | undefined;
  add: (key: string, fit: Fit) => void;
};

/** Caches fitted font sizes, so that list rows with the same text are not measured again. */
export function createFitCache<Fit>(): RememberedFits<Fit> {
  const fits = new Map<string, Fit>();
  return {
    of: (key) => fits.get(key),
    add(key, fit) {
      if (fits.size >= most) fits.clear();
      fits.set(key, fit);
    },
  };
}
