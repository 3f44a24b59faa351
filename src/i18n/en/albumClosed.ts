/**
 * Supplies the texts for a completed album: the announcement, the message to share and the pointer
 * to what comes next. The share texts use total twice, so 12 reads "12 of 12" and no separate
 * count is needed. Under nextUp the km unit is part of the text and takes a bare number, while
 * distance under next must arrive with its unit.
 */
export const albumClosed = {
  title: 'Album complete!',
  xp: '+{{xp}} XP',
  shareText: 'Album “{{album}}” complete — {{total}} of {{total}}. Playing Yoth Kelva',
  shareTextVolume:
    'Album “{{album}}”, volume {{volume}}, complete — {{total}} of {{total}}. Playing Yoth Kelva',
  stickerA11y: 'Sticker: album {{album}} complete',
  nextUp: {
    volume: 'Volume {{n}} · {{have}} of {{size}}',
    album: '{{album}} · {{have}} of {{size}}',
    layerDone: 'All read here',
    otherLayer: 'Another spot: {{km}} km',
    elsewhere: 'More to find elsewhere',
  },
  next: {
    volume: 'Next: {{album}}, volume {{n}}',
    album: 'Next: {{album}}',
    albumShort: 'Next: new album',
    volumeShort: 'Next: volume {{n}}',
    otherLayer: 'Next: another spot, {{distance}} away',
    map: 'Next: find points',
  },
};
