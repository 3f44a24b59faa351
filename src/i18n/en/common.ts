/**
 * Holds short texts with no tie to one screen, such as buttons and unit abbreviations, so
 * rewording one can affect several places.
 */
export const common = {
  meterAbbr: 'm',
  kilometerAbbr: 'km',
  back: 'Back',
  cancel: 'Cancel',
  close: 'Close',
  loading: 'Loading…',
  retry: 'Try again',
  textExpand: 'more',
  textCollapse: 'collapse',
  pressBackAgainToExit: 'Press back again to exit',
};
