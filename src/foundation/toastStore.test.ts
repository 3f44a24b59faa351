import { postponeToast, setToastsHeld, useToastStore, withdrawToast } from './toastStore';

const shown = () => useToastStore.getState().message;
const { show, clear } = useToastStore.getState();

afterEach(() => {
  setToastsHeld(false);
  while (shown() !== null) clear();
});

test('a new toast replaces the one on screen, and an equal one starts its time anew', () => {
  show('a', 'fault', { icon: 'gift' });
  const { token } = useToastStore.getState();
  show(' b ');
  expect(useToastStore.getState()).toMatchObject({ message: 'b', tone: 'plain', icon: null });
  show('b');
  expect(useToastStore.getState().token).toBe(token + 2);
  clear();
  expect(shown()).toBeNull();
});

test('held toasts wait in order, each text once, until the last holder lets go', () => {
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

test('a toast on screen runs out its time, whether toasts are held or released meanwhile', () => {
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

test('a message that has come to be wrong is taken back, on screen or waiting, and no other', () => {
  show('first');
  setToastsHeld(true);
  for (const text of ['wrong', 'last']) show(text);
  withdrawToast('wrong');
  setToastsHeld(false);
  expect(shown()).toBe('first');
  withdrawToast('first');
  expect(shown()).toBe('last');
});

test('news make way for a screen that opens by itself, and come again after it', () => {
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
