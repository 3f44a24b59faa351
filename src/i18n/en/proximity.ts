export const proximity = {
  channelName: 'Nearby points',
  nearTitle: 'A point nearby',
  nearBody: "Walk up to it and see who's there.",
  nearBodyHero: 'It might be {{name}}.',
  scanTitle: 'Scanning available',
  scanBody: "You're close enough.",
};
