/** Pass it to every animation as `useNativeDriver`. */
export const nativeDriver = true;
