const most = 500;

/** How texts have been fitted: rows of a list say the same words again, and need no measuring then. */
export function rememberFits<Fit>() {
  const fits = new Map<string, Fit>();
  return {
    of: (key: string) => fits.get(key),
    add(key: string, fit: Fit): void {
      if (fits.size >= most) fits.clear();
      fits.set(key, fit);
    },
  };
}
