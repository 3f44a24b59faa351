/** Without it the browser starts scrolling, and cancels the gesture. */
export const draggableStyle = { touchAction: 'none', userSelect: 'none', cursor: 'grab' } as const;
