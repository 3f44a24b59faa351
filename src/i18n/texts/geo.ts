import type { Russian } from '../russian';

export const en = {
  title: 'Location',
  nativeDenied:
    'Without location access, your position is worked out roughly, to within a city, from your internet connection. To scan points, allow location in the settings.',
  ipFailedBody: "Couldn't work out even a rough position.",
  retryIp: 'Try again',
};

export const ru: Russian<typeof en> = {
  title: 'Геолокация',
  nativeDenied:
    'Без доступа к геолокации место определяется по интернету, с точностью до города. Чтобы сканировать точки, разрешите геолокацию в настройках.',
  ipFailedBody: 'Не удалось определить даже примерное место.',
  retryIp: 'Повторить',
};
