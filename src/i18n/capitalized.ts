/** For words that the dictionaries keep ready for the middle of a sentence. */
export const capitalized = ([first = '', ...rest]: string): string =>
  first.toUpperCase() + rest.join('');
