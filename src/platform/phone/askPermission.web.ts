import { phoneState, record } from './phoneState.web';
import type { PhonePermission } from './phoneTypes';
import { showSystemDialog } from './systemDialog.web';
import { systemWord } from './systemWords.web';

type Kind = 'locationPermission' | 'notificationPermission';

const questions = {
  locationPermission: 'locationQuestion',
  notificationPermission: 'notificationQuestion',
} as const;
const pending = new Map<Kind, Promise<PhonePermission>>();

/** Asks as Android does: a first refusal may be asked about again, a second one stays. */
export function askPermission(kind: Kind): Promise<PhonePermission> {
  const before = phoneState.get()[kind];
  if (before === 'granted' || before === 'blocked') return Promise.resolve(before);
  const asked = pending.get(kind) ?? ask(kind, before).finally(() => pending.delete(kind));
  pending.set(kind, asked);
  return asked;
}

/** Answered by the player in the dialog, or from outside through `window.phone`. */
async function ask(kind: Kind, before: PhonePermission): Promise<PhonePermission> {
  const title = systemWord(questions[kind]);
  record('alerts', { kind: 'permission', title, message: '' });
  const dialog = showSystemDialog({
    title,
    buttons: [systemWord('refuse'), systemWord('allow')],
    cancelable: false,
  });
  const stopWatching = phoneState.subscribe(() => {
    if (phoneState.get()[kind] !== before) dialog.close();
  });
  const choice = await dialog.choice;
  stopWatching();
  if (choice !== null) {
    const refused = before === 'denied' ? 'blocked' : 'denied';
    phoneState.set({ [kind]: choice === 1 ? 'granted' : refused });
  }
  return phoneState.get()[kind];
}
