import { createPortal } from 'react-dom';
import { phoneName } from '../phone/phoneStorage.web';
import { Latest } from './Latest.web';
import { MessageKeys } from './MessageKeys.web';
import { openOtherPhone } from './openOtherPhone.web';
import { PhoneBars } from './PhoneBars.web';
import { PhoneSettingsList } from './PhoneSettingsList.web';
import { WalkPad } from './WalkPad.web';
import { WorldControls } from './WorldControls.web';

export function Panel({ phoneElement }: { phoneElement: HTMLElement | null }) {
  return (
    <>
      <header>
        <h1>Yoth Kelva</h1>
        <button type="button" className="quiet" onClick={() => openOtherPhone()}>
          {phoneName === '' ? 'Second phone' : 'First phone'}
        </button>
        <button type="button" title="Escape" onClick={() => window.phone?.back()}>
          Back
        </button>
      </header>
      <WalkPad />
      <WorldControls />
      <MessageKeys />
      <PhoneSettingsList />
      <Latest />
      {phoneElement && createPortal(<PhoneBars />, phoneElement)}
    </>
  );
}
