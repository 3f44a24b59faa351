const most = 500;

export type RememberedFits<Fit> = {
  of: (key: string) => Fit | undefined;
  add: (key: string, fit: Fit) => void;
};

/** How texts have been fitted: rows of a list say the same words again, and need no measuring then. */
export function rememberFits<Fit>(): RememberedFits<Fit> {
  const fits = new Map<string, Fit>();
  return {
    of: (key) => fits.get(key),
    add(key, fit) {
      if (fits.size >= most) fits.clear();
      fits.set(key, fit);
    },
  };
}
