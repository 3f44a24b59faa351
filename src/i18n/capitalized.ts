/** For texts that the dictionaries contain in lower case, for use within sentences. */
export const capitalized = ([first = '', ...rest]: string): string =>
  first.toUpperCase() + rest.join('');
