import type { AlbumTab } from '@/collection/AlbumTab';
import type { SignedInScreen } from '@/guidance/SignedInScreen';
import type { MapTab } from '@/map/MapTab';
import type { ProfileScreen } from '@/profile/ProfileScreen';
import type { SignInScreen } from '@/signIn/SignInScreen';
import type { LaterHosts } from './LaterHosts';

const parts = {
  hosts: () => require('./LaterHosts').LaterHosts as typeof LaterHosts,
  signIn: () => require('@/signIn/SignInScreen').SignInScreen as typeof SignInScreen,
  map: () => require('@/map/MapTab').MapTab as typeof MapTab,
  album: () => require('@/collection/AlbumTab').AlbumTab as typeof AlbumTab,
  profile: () => require('@/profile/ProfileScreen').ProfileScreen as typeof ProfileScreen,
  signedIn: () => require('@/guidance/SignedInScreen').SignedInScreen as typeof SignedInScreen,
};

export type LaterParts = typeof parts;

/**
 * What the first drawing does without. In a browser it comes as one file right after that, so that no
 * screen needs the network to open. Everywhere, the code of a part runs when it is first drawn.
 */
export function laterPart<Name extends keyof LaterParts>(name: Name) {
  require('@/i18n/allTexts');
  return parts[name]() as ReturnType<LaterParts[Name]>;
}
