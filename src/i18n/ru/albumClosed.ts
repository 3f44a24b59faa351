/**
 * Russian texts for a completed album: the celebration, the message to share and the suggestion of
 * what comes next. The share texts use `total` on both sides of «из», because a completed album
 * has as many cards as it has places.
 */
export const albumClosed = {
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
