/** A browser has no driver beside the page's own; asking for one only warns. */
export const nativeDriver = false;
