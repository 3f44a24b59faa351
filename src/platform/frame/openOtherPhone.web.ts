import { phoneName } from '../phone/phoneStorage.web';

/** Opens the game in a second window, with a simulated phone and player of its own. */
export function openOtherPhone(path = '/'): void {
  const other = phoneName === '' ? 'second' : '';
  const address = new URL(path, window.location.origin);
  address.searchParams.set('phone', other);
  window.parent.open(address, `phone-${other}`);
}
