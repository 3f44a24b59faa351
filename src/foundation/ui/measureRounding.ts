/** Possible error of a measured text width, in pixels. */
export const measureRounding = 0;
