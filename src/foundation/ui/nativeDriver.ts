/** What every animation passes as `useNativeDriver`. */
export const nativeDriver = true;
