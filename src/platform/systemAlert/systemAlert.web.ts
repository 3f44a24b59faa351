import { logPhoneEvent } from '../phone/phoneState.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import { queueAlerts } from './queueAlerts';

export const systemAlert = queueAlerts(([title, message, keys], gone) => {
  logPhoneEvent('alerts', { kind: 'alert', title, message });
  const buttons = keys?.map((key) => key.text) ?? [systemWord('ok')];
  const { choice } = showSystemDialog({ title, message, buttons, cancelable: false });
  choice.then((chosen) => {
    gone();
    if (chosen !== null) keys?.[chosen]?.onPress?.();
  });
});
