/**
 * Spread these props on a translucent view whose children overlap. By default, React Native makes
 * each child translucent on its own on Android, so that the covered ones show through.
 */
export const fadesAsOne = { needsOffscreenAlphaCompositing: true };
