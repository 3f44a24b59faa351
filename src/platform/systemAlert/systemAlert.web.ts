import { logPhoneEvent } from '../phone/phoneState.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import { queueAlerts } from './queueAlerts';

let closeOpen = () => {};

export const systemAlert = queueAlerts(([title, message, keys], gone) => {
  logPhoneEvent('alerts', { kind: 'alert', title, message });
  // Only one alert can be open, as on a phone.
  closeOpen();
  const buttons = keys?.map((key) => key.text) ?? [systemWord('ok')];
  const { choice, close } = showSystemDialog({ title, message, buttons, cancelable: false });
  closeOpen = close;
  choice.then((chosen) => {
    gone();
    if (chosen !== null) keys?.[chosen]?.onPress?.();
  });
});
