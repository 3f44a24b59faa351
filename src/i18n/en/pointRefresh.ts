export const pointRefresh = {
  alive: {
    title: 'Point woke up',
    rain: 'Woke up after the rain',
    frost: 'Woke up after the frost',
    walk: 'Woke up: you walked nearby',
  },
  ring: {
    caption: 'Walk nearby — the point will wake up',
    a11y: 'Walking near the point: {{percent}}%',
  },
  lowTide: {
    badge: {
      label: 'Opens at low tide',
      labelCaps: 'OPENS AT LOW TIDE',
      caption:
        'The sea hides part of the ground here. When the water pulls back, you can scan the point once more.',
    },
    reading: {
      label: 'Low-tide scan',
      open: 'The water has pulled back {{drop}} (lowest around {{time}}). You can scan once more.',
      waiting: 'A low-tide scan is waiting — the water pulls back around {{time}}.',
      taken: 'Low-tide scan done — next low tide around {{time}}.',
    },
    depletedCaption: 'Point fully read, the low-tide scan included.',
  },
  unit: {
    celsius: '{{value}} °C',
    meters: '{{value}} m',
  },
};
