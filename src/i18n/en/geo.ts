/**
 * Supplies the location texts, with separate wording for denied access, where a rough position
 * from the connection stands in, and for the failure of that rough position too.
 */
export const geo = {
  title: 'Location',
  nativeDenied:
    'Without location access, your position is worked out roughly, to within a city, from your internet connection. To scan points, allow location in the settings.',
  ipFailedBody: "Couldn't work out even a rough position.",
  retryIp: 'Try again',
};
