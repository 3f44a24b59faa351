/** For what is only seen: a screen reader passes over it, and over all that is in it. */
export const silent = {
  'aria-hidden': true,
  importantForAccessibility: 'no-hide-descendants',
} as const;
