/** Without it the browser starts scrolling, and cancels the gesture. */
export const noTouchScroll = { touchAction: 'none', userSelect: 'none', cursor: 'grab' } as const;
