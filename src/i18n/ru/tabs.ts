/**
 * Russian labels for the three tabs: map, album and profile.
 */
export const tabs = {
  map: 'Карта',
  collection: 'Альбом',
  profile: 'Профиль',
};
