/** Browsers report the end of every touch. */
export function endLostTouches(): void {}
