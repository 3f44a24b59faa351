export const mapWeb = {
  bannerTitle: 'Playing in a browser',
  bannerBody:
    'Here the points around you are a list. The full map is in the phone app. Without location access, your position is worked out roughly from the network.',
  apiError: 'The server did not respond. Try again later.',
  loadingPoints: 'Loading points…',
  noPoints: 'No points to read nearby yet. Tap the key or pull the list to refresh.',
};
