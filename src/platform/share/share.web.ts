import { record } from '../phone/phoneState.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { Share } from './shareTypes';

export const share: Share = {
  text: async (message, { title } = {}) => {
    record('shared', { text: message, file: null });
    const { choice } = showSystemDialog({
      title: title ?? systemWord('share'),
      message,
      buttons: [systemWord('copy'), systemWord('done')],
    });
    const picked = await choice;
    if (picked === 0) await navigator.clipboard.writeText(message).catch(() => {});
    return picked !== null;
  },
};
