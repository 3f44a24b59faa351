import { phoneState } from './phoneState.web';
import { showSystemDialog } from './systemDialog.web';
import { type SystemWord, systemWord } from './systemWords.web';

type Switch = { name: SystemWord; isOn: () => boolean; set: (on: boolean) => void };

const switches: Switch[] = [
  {
    name: 'locationServices',
    isOn: () => phoneState.get().locationServices,
    set: (on) => phoneState.set({ locationServices: on }),
  },
  {
    name: 'locationPermission',
    isOn: () => phoneState.get().locationPermission === 'granted',
    set: (on) => phoneState.set({ locationPermission: on ? 'granted' : 'blocked' }),
  },
  {
    name: 'notificationPermission',
    isOn: () => phoneState.get().notificationPermission === 'granted',
    set: (on) => phoneState.set({ notificationPermission: on ? 'granted' : 'blocked' }),
  },
];

/**
 * Shows the app's page of the simulated system settings. Meanwhile the app is in the background, as
 * on a phone.
 */
export async function showSettings(): Promise<void> {
  phoneState.set({ away: true });
  for (;;) {
    const rows = switches.map(({ name, isOn }) => `${isOn() ? '●' : '○'}  ${systemWord(name)}`);
    const { choice } = showSystemDialog({
      title: systemWord('settings'),
      buttons: [...rows, systemWord('done')],
      list: true,
    });
    const picked = switches[(await choice) ?? switches.length];
    if (!picked) break;
    picked.set(!picked.isOn());
  }
  phoneState.set({ away: false });
}
