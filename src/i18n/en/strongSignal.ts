export const strongSignal = {
  title: 'Strong signal',
  titleGift: 'Gift signal',
  edgeA11y: 'Strong signal off the screen. Show it on the map',
  promise: {
    newCell: 'New creature for album “{{album}}”',
    rarePart: 'Part of a rare creature: “{{album}}”',
    realFind: 'Here: a real find by palaeontologists',
  },
};
