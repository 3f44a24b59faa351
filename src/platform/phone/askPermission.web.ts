import { logPhoneEvent, phoneState } from './phoneState.web';
import type { LocationAnswer } from './phoneTypes';
import { showSystemDialog } from './systemDialog.web';
import { type SystemWord, systemWord } from './systemWords.web';

type Kind = 'locationPermission' | 'notificationPermission';
type Question = { title: SystemWord; answers: [SystemWord, LocationAnswer][] };

const pending = new Map<Kind, Promise<LocationAnswer>>();

/**
 * Asks as Android does: the app can ask again after the first refusal, but not after the second.
 */
export function askPermission(kind: Kind): Promise<LocationAnswer> {
  const before = phoneState.get()[kind];
  if (before === 'granted' || before === 'blocked') return Promise.resolve(before);
  const asked = pending.get(kind) ?? ask(kind, before).finally(() => pending.delete(kind));
  pending.set(kind, asked);
  return asked;
}

function questionOf(kind: Kind, before: LocationAnswer): Question {
  if (before === 'approximate') {
    return {
      title: 'preciseQuestion',
      answers: [
        ['keepApproximate', before],
        ['changeToPrecise', 'granted'],
      ],
    };
  }
  const refuse: Question['answers'][0] = ['refuse', before === 'denied' ? 'blocked' : 'denied'];
  const allow: Question['answers'][0] = ['allow', 'granted'];
  return kind === 'locationPermission'
    ? { title: 'locationQuestion', answers: [refuse, ['allowApproximate', 'approximate'], allow] }
    : { title: 'notificationQuestion', answers: [refuse, allow] };
}

/** The player answers in the dialog, or a test through `window.phone`. */
async function ask(kind: Kind, before: LocationAnswer): Promise<LocationAnswer> {
  const question = questionOf(kind, before);
  const title = systemWord(question.title);
  logPhoneEvent('alerts', { kind: 'permission', title, message: '' });
  const dialog = showSystemDialog({
    title,
    buttons: question.answers.map(([word]) => systemWord(word)),
    cancelable: 'byBack',
  });
  const stopWatching = phoneState.subscribe(() => {
    if (phoneState.get()[kind] !== before) dialog.close();
  });
  const choice = await dialog.choice;
  stopWatching();
  // Dismissing the first dialog with the back button counts as a refusal; dismissing a later one
  // changes nothing.
  const dismissed = before === 'prompt' ? 'denied' : before;
  const [, answer = dismissed] = question.answers[choice ?? -1] ?? [];
  if (phoneState.get()[kind] === before) phoneState.set({ [kind]: answer });
  return phoneState.get()[kind];
}
