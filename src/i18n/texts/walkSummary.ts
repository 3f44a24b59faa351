import type { Russian } from '../russian';

export const en = {
  title: 'Walk',
  endButton: 'Walk summary',
  endButtonA11y: 'End the walk and open the summary',
  distance: '{{km}} km',
  points: 'points: {{count}}',
  creatures: 'New creatures: {{count}}',
  albumsMore: 'More albums: {{count}}',
  xp: 'XP this walk: {{xp}}',
  levelUp: 'Level {{level}} · view {{radius}} m',
  kit: 'Starter kit',
  toAlbum: 'To the album',
  task: { done: 'Walk goal done' },
  home: {
    title: 'Waiting at home',
    stones: 'New stones: {{count}}',
    studyReady: 'Ready to study: {{names}}',
    studyReadyMore: 'Ready to study: {{names}} and {{count}} more',
  },
  path: {
    title: 'Route',
    eras: 'Epochs along the route: {{count}}',
  },
  next: {
    kit: 'Next: {{step}}',
    album: 'To a full album: {{left}} · point {{distance}} m away',
    stones: 'Clean stones: {{count}}',
    map: 'To the map',
  },
  nextGoal: {
    title: 'Next goal',
    caption_one: 'Might turn up at {{count}} point nearby',
    caption_other: 'Might turn up at {{count}} points nearby',
  },
};

export const ru: Russian<typeof en> = {
  title: 'Прогулка',
  endButton: 'Итоги прогулки',
  endButtonA11y: 'Закончить прогулку и открыть итоги',
  distance: '{{km}} км',
  points: 'точек: {{count}}',
  creatures: 'Новых существ: {{count}}',
  albumsMore: 'Ещё альбомов: {{count}}',
  xp: 'Опыт за прогулку: {{xp}}',
  levelUp: 'Уровень {{level}} · радиус {{radius}} м',
  kit: 'Набор новичка',
  toAlbum: 'В альбом',
  task: { done: 'Задание выполнено' },
  home: {
    title: 'Ждёт дома',
    stones: 'Новых камней: {{count}}',
    studyReady: 'Можно изучить: {{names}}',
    studyReadyMore: 'Можно изучить: {{names}} и ещё {{count}}',
  },
  path: {
    title: 'Маршрут',
    eras: 'Эпох по пути: {{count}}',
  },
  next: {
    kit: 'Дальше: {{step}}',
    album: 'До полного альбома: {{left}} · точка в {{distance}} м',
    stones: 'Очистить камни: {{count}}',
    map: 'На карту',
  },
  nextGoal: {
    title: 'Следующая цель',
    caption_one: 'Может встретиться рядом на {{count}} точке',
    caption_few: 'Может встретиться рядом на {{count}} точках',
    caption_many: 'Может встретиться рядом на {{count}} точках',
    caption_other: 'Может встретиться рядом на {{count}} точки',
  },
};
