import type { Russian } from '../russian';

export const en = {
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

export const ru: Russian<typeof en> = {
  title: 'Альбом собран!',
  xp: '+{{xp}} опыта',
  shareText: 'Альбом «{{album}}» собран: {{total}} из {{total}}. Играю в Yoth Kelva',
  shareTextVolume:
    'Альбом «{{album}}», том {{volume}}, собран: {{total}} из {{total}}. Играю в Yoth Kelva',
  stickerA11y: 'Наклейка: альбом «{{album}}» собран',
  nextUp: {
    volume: 'Том {{n}} · {{have}} из {{size}}',
    album: '{{album}} · {{have}} из {{size}}',
    layerDone: 'Здесь прочитано всё',
    otherLayer: 'Другое место: {{km}} км',
    elsewhere: 'Остальное в других местах',
  },
  next: {
    volume: 'Дальше: {{album}}, том {{n}}',
    album: 'Дальше: {{album}}',
    albumShort: 'Дальше: новый альбом',
    volumeShort: 'Дальше: том {{n}}',
    otherLayer: 'Дальше: другое место в {{distance}}',
    map: 'Дальше: найти точки',
  },
};
