export const whileAway = {
  title_one: 'While you were away, the instrument completed {{count}} creature',
  title_other: 'While you were away, the instrument completed {{count}} creatures',
  open: 'Open',
};
