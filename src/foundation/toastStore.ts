import { create } from 'zustand';
import { isScreenReaderOn } from './screenReader';
import type { IconName } from './ui/iconNames';

export type ToastTone = 'plain' | 'fault';
type ToastExtras = { icon?: IconName; onPress?: () => void };

type QueuedToast = {
  message: string;
  tone: ToastTone;
  icon: IconName | null;
  onPress: (() => void) | null;
};

export type ToastState = Omit<QueuedToast, 'message'> & {
  /** The toast on screen, or null. */
  message: string | null;
  /** Changes with every toast, so that an equal text restarts the timer. */
  token: number;
  show(text: string, tone?: ToastTone, extras?: ToastExtras): void;
  /** Removes the toast and shows the next one in the queue. */
  clear(): void;
};

/**
 * Toasts are held by a screen over the map or by a running scan. Each holder must release them
 * itself.
 */
export type Holder = 'screen' | 'scan';

const holders = new Set<Holder>();
const queue: QueuedToast[] = [];
const noToast = { message: null, icon: null, onPress: null };

/** Shows one toast at a time. A new toast replaces it, or is queued while toasts are held. */
export const useToastStore = create<ToastState>()((set) => ({
  ...noToast,
  tone: 'plain',
  token: 0,
  show: (text, tone = 'plain', { icon = null, onPress = null } = {}) => {
    const toast = { message: text.trim(), tone, icon, onPress };
    if (toast.message === '') return;
    if (holders.size === 0) putOnScreen(toast);
    else if (!queue.some(({ message }) => message === toast.message)) queue.push(toast);
  },
  clear: () => {
    if (!showNext()) set(noToast);
  },
}));

/** While toasts are held, new ones are queued. The one on screen stays for its full time. */
export function setToastsHeld(hold: boolean, by: Holder = 'screen'): void {
  const wasHeld = holders.delete(by);
  if (hold) holders.add(by);
  const { message, onPress } = useToastStore.getState();
  // With a screen reader, a toast with an action stays open until another one replaces it.
  if (message === null || (wasHeld && onPress !== null && isScreenReaderOn())) showNext();
}

/**
 * Moves the toast on screen back to the queue when a screen opens automatically. It is shown again
 * on the next tab; errors stay.
 */
export function postponeToast(): void {
  const { message, tone, icon, onPress } = useToastStore.getState();
  if (message === null || tone !== 'plain') return;
  queue.unshift({ message, tone, icon, onPress });
  useToastStore.setState(noToast);
}

/** Removes a toast that is no longer true, on screen or queued. */
export function withdrawToast(text: string): void {
  const message = text.trim();
  const waits = queue.findIndex((queued) => queued.message === message);
  if (waits >= 0) queue.splice(waits, 1);
  if (useToastStore.getState().message === message) useToastStore.getState().clear();
}

/** Removes the toast on screen and all queued ones. */
export function dropToasts(): void {
  queue.length = 0;
  useToastStore.getState().clear();
}

export const isToastWaiting = (): boolean => queue.length > 0;

export const useToastVisible = () => useToastStore((toast) => toast.message !== null);

function showNext(): boolean {
  const next = holders.size > 0 ? undefined : queue.shift();
  if (next) putOnScreen(next);
  return next !== undefined;
}

function putOnScreen(toast: QueuedToast): void {
  useToastStore.setState(({ token }) => ({ ...toast, token: token + 1 }));
}
