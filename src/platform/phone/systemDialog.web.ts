import { colors, depth, font } from '@/tokens/palette';

/** Simulates Android's dialogs and toasts, which cover the app. */
export const systemLayer = '2147483000';

const styles = `
.system-dialog { position: fixed; inset: 0; z-index: ${systemLayer}; display: grid; place-items: center;
  padding: 24px; background: ${colors.scrim}; font-family: ${font.medium}, sans-serif; }
.system-dialog > div { box-sizing: border-box; width: 100%; max-width: 320px; max-height: 100%;
  overflow: auto; padding: 24px; border-radius: 28px; background: ${colors.surfaceMuted};
  color: ${colors.text}; box-shadow: ${depth.modal}; }
.system-dialog h2 { margin: 0; font: 500 20px/26px ${font.bold}, sans-serif; text-wrap: balance; }
.system-dialog p { margin: 12px 0 0; font-size: 15px; line-height: 22px; color: ${colors.textBody};
  white-space: pre-wrap; overflow-wrap: anywhere; user-select: text; }
.system-dialog img { display: block; max-width: 100%; max-height: 42vh; margin: 16px auto 0;
  border-radius: 12px; }
.system-dialog footer { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px;
  margin: 20px -12px -8px; }
.system-dialog.list footer { flex-direction: column; align-items: stretch; }
.system-dialog button { min-height: 48px; padding: 0 16px; border: 0; border-radius: 24px;
  background: none; color: ${colors.action}; font: 500 15px/20px ${font.bold}, sans-serif;
  text-align: start; white-space: pre-line; cursor: pointer; }
.system-dialog button:hover { background: ${colors.controlActiveFill}; }
.system-dialog button:focus-visible { outline: 2px solid ${colors.action}; }
.system-toast { position: fixed; z-index: ${systemLayer}; left: 50%; bottom: 96px; translate: -50% 0;
  box-sizing: border-box; width: max-content; max-width: calc(100% - 48px); padding: 12px 20px;
  border-radius: 24px; background: ${colors.surfaceHigh}; color: ${colors.text};
  box-shadow: ${depth.raised}; font: 14px/20px ${font.medium}, sans-serif; pointer-events: none; }
`;

const styled = new Set<string>();

export function addSystemStyles(name: string, css: string): void {
  if (styled.has(name)) return;
  styled.add(name);
  const sheet = document.createElement('style');
  sheet.textContent = css;
  document.head.append(sheet);
}

export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text = '') {
  const made = document.createElement(tag);
  made.textContent = text;
  return made;
}

const keyEvents = ['keydown', 'keyup'] as const;

type DialogOptions = {
  title: string;
  message?: string;
  /** URL of an image below the message. */
  picture?: string;
  buttons: string[];
  /** Shows the buttons as a list instead of a row. */
  list?: boolean;
  /** True: Escape and a press outside close the dialog. "byBack": only Escape does. */
  cancelable?: boolean | 'byBack';
};

/** `choice` is the index of the pressed button, or null if the dialog was dismissed. */
export function showSystemDialog(options: DialogOptions): {
  choice: Promise<number | null>;
  close: () => void;
} {
  addSystemStyles('dialog', styles);
  const backdrop = element('div');
  backdrop.className = options.list ? 'system-dialog list' : 'system-dialog';
  const box = element('div');
  box.setAttribute('role', 'alertdialog');
  box.setAttribute('aria-modal', 'true');
  box.setAttribute('aria-label', options.title);
  box.append(element('h2', options.title));
  if (options.message) box.append(element('p', options.message));
  if (options.picture) {
    const picture = element('img');
    picture.src = options.picture;
    picture.alt = '';
    box.append(picture);
  }
  const footer = element('footer');
  box.append(footer);
  backdrop.append(box);

  const before = document.activeElement;
  let settle: (choice: number | null) => void = () => {};
  const choice = new Promise<number | null>((resolve) => {
    settle = resolve;
  });
  const finish = (picked: number | null) => {
    for (const event of keyEvents) document.removeEventListener(event, onKey, true);
    backdrop.remove();
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    settle(picked);
  };
  // While the dialog is open, the app receives no keyboard events.
  const onKey = (event: KeyboardEvent) => {
    event.stopPropagation();
    const back = event.key === 'Escape' && event.type === 'keyup';
    if (back && options.cancelable !== false) finish(null);
  };
  for (const event of keyEvents) document.addEventListener(event, onKey, true);
  backdrop.addEventListener('click', (event) => {
    if (event.target === backdrop && (options.cancelable ?? true) === true) finish(null);
  });
  const buttons = options.buttons.map((label, index) => {
    const button = element('button', label);
    button.type = 'button';
    button.addEventListener('click', () => finish(index));
    return button;
  });
  footer.append(...buttons);
  document.body.append(backdrop);
  buttons.at(-1)?.focus({ preventScroll: true });
  return { choice, close: () => finish(null) };
}

const toastMs = 2500;
let toast: HTMLElement | null = null;

export function showSystemToast(text: string): void {
  addSystemStyles('dialog', styles);
  toast?.remove();
  const shown = element('div', text);
  shown.className = 'system-toast';
  shown.setAttribute('role', 'status');
  toast = shown;
  document.body.append(shown);
  setTimeout(() => shown.remove(), toastMs);
}
