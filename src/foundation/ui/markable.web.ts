/** A mouse marks these words. It marks no others: it strokes the screen as a finger does. */
export const markable = { userSelect: 'text' } as const;
