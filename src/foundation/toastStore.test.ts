import { postponeToast, setToastsHeld, useToastStore, withdrawToast } from './toastStore';

const shown = () => useToastStore.getState().message;
const { show, clear } = useToastStore.getState();

afterEach(() => {
  setToastsHeld(false);
  while (shown() !== null) clear();
});

test('replaces the toast on screen, and restarts the timer for an equal text', () => {
  show('a', 'fault', { icon: 'gift' });
  const { token } = useToastStore.getState();
  show(' b ');
  expect(useToastStore.getState()).toMatchObject({ message: 'b', tone: 'plain', icon: null });
  show('b');
  expect(useToastStore.getState().token).toBe(token + 2);
  clear();
  expect(shown()).toBeNull();
});

test('queues toasts while they are held, each text once, until every holder has released them', () => {
  const tapped = jest.fn();
  setToastsHeld(true);
  setToastsHeld(true, 'scan');
  for (const text of ['a', '  ', 'b', 'a ']) show(text, 'plain', { onPress: tapped });
  setToastsHeld(false, 'scan');
  expect(shown()).toBeNull();

  setToastsHeld(false);
  expect(shown()).toBe('a');
  expect(useToastStore.getState().onPress).toBe(tapped);
  clear();
  expect(shown()).toBe('b');
  clear();
  expect(shown()).toBeNull();
});

test('keeps a toast on screen for its full time when toasts are held or released', () => {
  show('first');
  setToastsHeld(true);
  show('second');
  setToastsHeld(false);
  expect(shown()).toBe('first');
  setToastsHeld(true);
  clear();
  expect(shown()).toBeNull();
  setToastsHeld(false);
  expect(shown()).toBe('second');
});

test('withdraws only the given toast, on screen or queued', () => {
  show('first');
  setToastsHeld(true);
  for (const text of ['wrong', 'last']) show(text);
  withdrawToast('wrong');
  setToastsHeld(false);
  expect(shown()).toBe('first');
  withdrawToast('first');
  expect(shown()).toBe('last');
});

test('postpones a toast, but not an error, when a screen opens automatically', () => {
  const tapped = jest.fn();
  show('news', 'plain', { icon: 'gift', onPress: tapped });
  postponeToast();
  expect(shown()).toBeNull();
  setToastsHeld(false);
  expect(useToastStore.getState()).toMatchObject({
    message: 'news',
    icon: 'gift',
    onPress: tapped,
  });
  show('fault', 'fault');
  postponeToast();
  expect(shown()).toBe('fault');
});
