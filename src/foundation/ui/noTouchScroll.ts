/** Style of what is dragged by its own gesture. Only a browser must be told to keep out of it. */
export const noTouchScroll = {};
