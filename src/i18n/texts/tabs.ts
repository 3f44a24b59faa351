import type { Russian } from '../russian';

export const en = {
  map: 'Map',
  collection: 'Album',
  profile: 'Profile',
};

export const ru: Russian<typeof en> = {
  map: 'Карта',
  collection: 'Альбом',
  profile: 'Профиль',
};
