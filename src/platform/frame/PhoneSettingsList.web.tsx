import { useState } from 'react';
import { phoneState } from '../phone/phoneState.web';
import type { PhonePermission, PhoneSettings } from '../phone/phoneTypes';
import { Choice } from './Choice.web';
import { usePhone } from './usePhone.web';

type SwitchProps = { label: string; on: boolean; onChange: (on: boolean) => void };

function Switch({ label, on, onChange }: SwitchProps) {
  return (
    <label>
      <span>{label}</span>
      <input type="checkbox" checked={on} onChange={(event) => onChange(event.target.checked)} />
    </label>
  );
}

const permissions: Record<PhonePermission, string> = {
  prompt: 'Not asked yet',
  granted: 'Allowed',
  denied: 'Denied once',
  blocked: 'Denied for good',
};
const locationAnswers = { ...permissions, approximate: 'Approximate only' };
const secureStoreStates = { works: 'Works', shut: 'Cannot be read', full: 'Disk full' };
/** With decimals, because objects list integer keys first. */
const textSizes = { '1.00': 'Normal', '1.15': 'Large', '1.30': 'Larger', '2.00': 'Largest' };
const screens = { '412x892': 'Normal', '360x640': 'Small' };
type Screen = keyof typeof screens;

/** Resizes the frame around the app, which the app measures as its window. */
function resizePhone(screen: Screen): void {
  const [width, height] = screen.split('x');
  const { style } = window.parent.document.documentElement;
  style.setProperty('--phone-width', `${width}px`);
  style.setProperty('--phone-height', `${height}px`);
}

/** The app reads the install referrer only when it starts, so a change reloads it. */
function InstalledBy({ link }: { link: string | null }) {
  return (
    <label>
      <span>Install referrer</span>
      <input
        type="url"
        placeholder="Invite or gift link"
        defaultValue={link ?? ''}
        onChange={({ target }) => {
          if (!/\/(i\/\w{6}|g\/\w{8})$/.test(target.value)) return;
          phoneState.set({ installReferrer: target.value });
          window.location.reload();
        }}
      />
    </label>
  );
}

export function PhoneSettingsList() {
  const phone = usePhone();
  const { settings, locationPermission, locationServices, notificationPermission } = phone;
  const change = (changes: Partial<PhoneSettings>) => phoneState.changeSettings(changes);
  const language = settings.language.startsWith('ru') ? 'ru' : 'en';
  const [screen, setScreen] = useState<Screen>(window.innerWidth < 400 ? '360x640' : '412x892');
  return (
    <details className="settings">
      <summary>Phone settings</summary>
      <Choice
        label="Screen"
        value={screen}
        options={screens}
        onChange={(next) => {
          setScreen(next);
          resizePhone(next);
        }}
      />
      <Choice
        label="Text size"
        value={settings.fontScale.toFixed(2) as keyof typeof textSizes}
        options={textSizes}
        onChange={(size) => change({ fontScale: Number(size) })}
      />
      <Choice
        label="Language"
        value={language}
        options={{ en: 'English', ru: 'Русский' }}
        onChange={(next) => {
          change({ language: next });
          window.location.reload();
        }}
      />
      <Choice
        label="Location"
        value={locationPermission}
        options={locationAnswers}
        onChange={(answer) => phoneState.set({ locationPermission: answer })}
      />
      <Choice
        label="Notifications"
        value={notificationPermission}
        options={permissions}
        onChange={(answer) => phoneState.set({ notificationPermission: answer })}
      />
      <Switch
        label="Location services"
        on={locationServices}
        onChange={(on) => phoneState.set({ locationServices: on })}
      />
      <Switch
        label="GPS signal"
        on={phone.locationSignal}
        onChange={(reaches) => phoneState.set({ locationSignal: reaches })}
      />
      <Switch
        label="GPS drifts and jumps"
        on={phone.locationDrifts}
        onChange={(on) => phoneState.set({ locationDrifts: on })}
      />
      <Choice
        label="Secure store"
        value={phone.secureStore}
        options={secureStoreStates}
        onChange={(secureStore) => phoneState.set({ secureStore })}
      />
      <Switch label="Network" on={settings.online} onChange={(online) => change({ online })} />
      <Switch
        label="Reduce motion"
        on={settings.reduceMotion}
        onChange={(reduceMotion) => change({ reduceMotion })}
      />
      <Switch
        label="Screen reader"
        on={settings.screenReader}
        onChange={(screenReader) => change({ screenReader })}
      />
      <InstalledBy link={phone.installReferrer} />
    </details>
  );
}
