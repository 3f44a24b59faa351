/** All other texts cannot be selected, so that a mouse can drag the screen as a finger does. */
export const selectableText = { userSelect: 'text' } as const;
