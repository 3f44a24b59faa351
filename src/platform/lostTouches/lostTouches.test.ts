import { endLostTouches } from './lostTouches';

jest.mock('react-native/src/private/webapis/dom/nodes/specs/NativeDOM', () => ({
  __esModule: true,
  default: {
    getParentNode: () => null,
    compareDocumentPosition: (one: object, other: object) => (one === other ? 0 : 1),
  },
}));

let send: (view: object, type: string, event: object) => void;
const registerEventHandler = (handler: typeof send) => {
  send = handler;
};
Object.assign(globalThis, {
  RN$Bridgeless: true,
  nativeFabricUIManager: { registerEventHandler, setIsJSResponder: () => {} },
});
// biome-ignore lint/suspicious/noReactNativeDeepImports: the renderer receives the touches
require('react-native/Libraries/Renderer/shims/ReactFabric');
endLostTouches();

/** A mounted view, as the renderer stores it. */
function view(handlers: object) {
  const currentProps = { onStartShouldSetResponder: () => true, ...handlers };
  const canonical = { nativeTag: 1, viewConfig: {}, currentProps, internalInstanceHandle: {} };
  const mounted = { stateNode: { node: {}, canonical } };
  canonical.internalInstanceHandle = mounted;
  return mounted;
}

/** Reports that a finger has touched or left a view, and how many are on the screen now. */
function touch(on: object, type: 'Start' | 'End', fingers: number) {
  const all = [0, 1].map((identifier) => ({ identifier, pageX: 0, pageY: 0, timestamp: 1 }));
  const changed = type === 'Start' ? fingers - 1 : fingers;
  const touches = all.slice(0, fingers);
  send(on, `topTouch${type}`, { touches, changedTouches: [all[changed]] });
}

test('a button takes its first press after a modal has closed under the finger', () => {
  const onPress = jest.fn();
  const button = view({ onResponderRelease: onPress });
  // The modal closes, so the end of this touch is not reported.
  touch(view({}), 'Start', 1);
  touch(button, 'Start', 1);
  touch(button, 'End', 0);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a second finger does not interrupt the first', () => {
  const onInterrupt = jest.fn();
  const pad = view({ onResponderTerminate: onInterrupt });
  touch(pad, 'Start', 1);
  touch(pad, 'Start', 2);
  expect(onInterrupt).not.toHaveBeenCalled();
});
