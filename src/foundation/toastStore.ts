import { create } from 'zustand';
import type { IconName } from './ui/iconNames';

export type ToastTone = 'plain' | 'fault';
type ToastExtras = { icon?: IconName; onPress?: () => void };

type QueuedToast = { message: string; tone: ToastTone; extras?: ToastExtras };

export type ToastState = {
  /** The toast on screen, or null. */
  message: string | null;
  tone: ToastTone;
  /** Moves with every toast, so that an equal text starts its time anew. */
  token: number;
  icon: IconName | null;
  onPress: (() => void) | null;
  show(text: string, tone?: ToastTone, extras?: ToastExtras): void;
  /** Takes the toast off; the next one in the queue follows. */
  clear(): void;
};

/** Who keeps back what would cover it: a screen over the map, or a scan. Each lets go for itself. */
export type Holder = 'screen' | 'scan';

const holders = new Set<Holder>();
const queue: QueuedToast[] = [];

/** One toast at a time. A new one replaces it, or waits while toasts are held. */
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

/** While toasts are held, new ones wait; the one on screen runs out its time. */
export function setToastsHeld(hold: boolean, by: Holder = 'screen'): void {
  if (hold) holders.add(by);
  else holders.delete(by);
  if (useToastStore.getState().message === null) showNext();
}

/** News on screen make way for a screen that opens by itself, and come again when a tab shows. */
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

/** Takes back a message that has come to be wrong, whether it is on screen or still waits. */
export function withdrawToast(text: string): void {
  const message = text.trim();
  const waits = queue.findIndex((queued) => queued.message === message);
  if (waits >= 0) queue.splice(waits, 1);
  if (useToastStore.getState().message === message) useToastStore.getState().clear();
}

/** Takes off the toast on screen and all that wait. */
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
