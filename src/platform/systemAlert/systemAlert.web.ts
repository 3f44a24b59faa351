import { record } from '../phone/phoneState.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import { inARow } from './inARow';

let closeOpen = () => {};

export const systemAlert = inARow(([title, message, keys], gone) => {
  record('alerts', { kind: 'alert', title, message });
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
