/** Hides a decorative view and its children from screen readers. */
export const hiddenFromScreenReader = {
  'aria-hidden': true,
  importantForAccessibility: 'no-hide-descendants',
} as const;
