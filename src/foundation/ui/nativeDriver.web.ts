/** Browsers have no native driver. Requesting it only logs a warning. */
export const nativeDriver = false;
