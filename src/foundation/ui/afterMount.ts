/**
 * Scrolls to content that was just rendered. In each frame, phones run commands such as `scrollTo`
 * before they mount new views, and would stop at the end of the previous content.
 */
export function afterMount(scroll: () => void): void {
  // React Native may pass on the views only after the next frame has begun.
  requestAnimationFrame(() => requestAnimationFrame(scroll));
}
