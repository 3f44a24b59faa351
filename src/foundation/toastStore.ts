import { create } from 'zustand';
import type { IconName } from './ui/iconNames';

export type ToastTone = 'plain' | 'fault';
type ToastExtras = { icon?: IconName; onPress?: () => void };

type QueuedToast = { message: string; tone: ToastTone; extras?: ToastExtras };

export type ToastState = {
  /** The toast on screen, or null. */
  message: string | null;
  tone: ToastTone;
  /** Changes with every toast, so that an equal text restarts the timer. */
  token: number;
  icon: IconName | null;
  onPress: (() => void) | null;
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

/** Shows one toast at a time. A new toast replaces it, or is queued while toasts are held. */
export const useToastStore = create<ToastState>()((set) => ({
  message: null,
  tone: 'plain',
  token: 0,
  icon: null,
  onPress: null,
  show: (text, tone = 'plain', extras) => {
    const message = text.trim();
    if (message === '') return;
    if (holders.size === 0) putOnScreen({ message, tone, extras });
    else if (!queue.some((queued) => queued.message === message)) {
      queue.push({ message, tone, extras });
    }
  },
  clear: () => {
    if (!showNext()) set({ message: null, icon: null, onPress: null });
  },
}));

/** While toasts are held, new ones are queued. The one on screen stays for its full time. */
export function setToastsHeld(hold: boolean, by: Holder = 'screen'): void {
  if (hold) holders.add(by);
  else holders.delete(by);
  if (useToastStore.getState().message === null) showNext();
}

/**
 * Moves the toast on screen back to the queue when a screen opens automatically. It is shown again
 * on the next tab; errors stay.
 */
export function postponeToast(): void {
  const { message, tone, icon, onPress } = useToastStore.getState();
  if (message === null || tone !== 'plain') return;
  queue.unshift({
    message,
    tone,
    extras: { icon: icon ?? undefined, onPress: onPress ?? undefined },
  });
  useToastStore.setState({ message: null, icon: null, onPress: null });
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

export const useToastVisible = () => useToastStore((toast) => toast.message !== null);

function showNext(): boolean {
  const next = holders.size > 0 ? undefined : queue.shift();
  if (next) putOnScreen(next);
  return next !== undefined;
}

function putOnScreen({ message, tone, extras }: QueuedToast): void {
  useToastStore.setState(({ token }) => ({
    message,
    tone,
    token: token + 1,
    icon: extras?.icon ?? null,
    onPress: extras?.onPress ?? null,
  }));
}
