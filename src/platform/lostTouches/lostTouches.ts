type TouchEvent = { nativeEvent: { touches: readonly unknown[] } };

/** What React Native offers to its renderer. The package has no types for it. */
const renderer: {
  RawEventEmitter: { addListener(type: string, listener: (event: TouchEvent) => void): void };
  dispatchNativeEvent(target: null, type: string, event: object): void;
  // biome-ignore lint/suspicious/noReactNativeDeepImports: there is no public way to end a touch
} = require('react-native/react-private-interface');

/**
 * Ends a touch whose modal has closed under the finger. React Native drops Android's own cancel
 * event, and would ignore the next press.
 */
export function endLostTouches(): void {
  let active: readonly unknown[] = [];
  const track = ({ nativeEvent }: TouchEvent) => {
    active = nativeEvent.touches;
  };
  renderer.RawEventEmitter.addListener('topTouchStart', (event) => {
    const isFirst = event.nativeEvent.touches.length === 1;
    if (isFirst && active.length > 0) {
      const end = { touches: [], changedTouches: active };
      renderer.dispatchNativeEvent(null, 'topTouchCancel', end);
    }
    track(event);
  });
  renderer.RawEventEmitter.addListener('topTouchEnd', track);
  renderer.RawEventEmitter.addListener('topTouchCancel', track);
}
