/** All other texts cannot be selected, so that a mouse can drag the screen as a finger does. */
export const markable = { userSelect: 'text' } as const;
