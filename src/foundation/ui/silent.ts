/** Hides a decorative view and its children from screen readers. */
export const silent = {
  'aria-hidden': true,
  importantForAccessibility: 'no-hide-descendants',
} as const;
