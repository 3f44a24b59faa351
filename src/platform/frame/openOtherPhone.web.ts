import { phoneName } from '../phone/phoneStorage.web';

/** Opens the game once more in this browser, as another player with a phone of their own. */
export function openOtherPhone(path = '/'): void {
  const other = phoneName === '' ? 'second' : '';
  const address = new URL(path, window.location.origin);
  address.searchParams.set('phone', other);
  window.parent.open(address, `phone-${other}`);
}
