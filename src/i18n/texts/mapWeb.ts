import type { Russian } from '../russian';

export const en = {
  bannerTitle: 'Playing in a browser',
  bannerBody:
    'Here the points around you are a list. The full map is in the phone app. Without location access, your position is worked out roughly from the network.',
  apiError: 'The server did not respond. Try again later.',
  loadingPoints: 'Loading points…',
  noPoints: 'No points to read nearby yet. Tap the key or pull the list to refresh.',
};

export const ru: Russian<typeof en> = {
  bannerTitle: 'Вы играете в браузере',
  bannerBody:
    'Здесь точки вокруг вас собраны в список. Полная карта есть в приложении для телефона. Без доступа к геолокации место определяется примерно, по сети.',
  apiError: 'Сервер не ответил. Попробуйте позже.',
  loadingPoints: 'Загружаем точки…',
  noPoints: 'Рядом пока нечего читать. Нажмите кнопку или потяните список вниз.',
};
