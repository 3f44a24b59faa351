import { copyText } from '../clipboard/clipboard';
import { logPhoneEvent } from '../phone/phoneState.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { Share } from './share';

async function showSheet(message: string, title?: string, picture?: string): Promise<boolean> {
  logPhoneEvent('shared', { text: message, file: picture ?? null });
  const { choice } = showSystemDialog({
    title: title ?? systemWord('share'),
    message,
    picture,
    buttons: [systemWord('copy'), systemWord('done')],
  });
  const picked = await choice;
  if (picked === 0) await copyText(message).catch(() => {});
  return picked !== null;
}

export const share: Share = {
  text: (message, { title } = {}) => showSheet(message, title),
  picture: (uri, message) => showSheet(message, undefined, uri),
};
