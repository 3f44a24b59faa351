import { logPhoneEvent } from '../phone/phoneState.web';
import { showSystemToast } from '../phone/systemDialog.web';

export function systemToast(text: string): void {
  logPhoneEvent('alerts', { kind: 'toast', title: text, message: '' });
  showSystemToast(text);
}
