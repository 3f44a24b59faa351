/**
 * Spread these props on a translucent view whose children overlap. By default, Android makes each
 * child translucent on its own, so that the covered ones show through.
 */
export const fadesAsOne = { needsOffscreenAlphaCompositing: true };
