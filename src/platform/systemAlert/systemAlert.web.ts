import { record } from '../phone/phoneState.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { SystemAlert } from './systemAlertTypes';

export const systemAlert: SystemAlert = (title, message, keys = []) => {
  record('alerts', { kind: 'alert', title, message });
  const buttons = keys.length > 0 ? keys.map((key) => key.text) : [systemWord('ok')];
  showSystemDialog({ title, message, buttons, cancelable: keys.length === 0 }).choice.then(
    (choice) => {
      if (choice !== null) keys[choice]?.onPress?.();
    },
  );
};
