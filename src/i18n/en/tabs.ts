export const tabs = {
  map: 'Map',
  collection: 'Album',
  profile: 'Profile',
};
