/**
 * Labels the list of data sources; pair joins exactly two names with a dot, and the field labels
 * are capitals in the text itself.
 */
export const attribution = {
  title: 'Sources',
  note: 'Everything the instrument shows comes from open scientific databases. We add nothing of our own.',
  allSources: 'All sources',
  pair: '{{a}} · {{b}}',
  field: {
    placeName: 'NAME',
    geology: 'ROCK',
    paleo: 'WHO LIVED',
  },
};
