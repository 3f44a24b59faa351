/** Without it the browser takes the finger for scrolling, and the gesture ends halfway. */
export const noTouchScroll = { touchAction: 'none', userSelect: 'none', cursor: 'grab' } as const;
