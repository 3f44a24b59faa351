import type { Russian } from '../russian';

export const en = {
  meterAbbr: 'm',
  kilometerAbbr: 'km',
  back: 'Back',
  cancel: 'Cancel',
  close: 'Close',
  loading: 'Loading…',
  retry: 'Try again',
  notDrawn: 'This can’t be shown. The rest of the game goes on.',
  textExpand: 'more',
  textCollapse: 'collapse',
  pressBackAgainToExit: 'Press back again to exit',
};

export const ru: Russian<typeof en> = {
  meterAbbr: 'м',
  kilometerAbbr: 'км',
  back: 'Назад',
  cancel: 'Отмена',
  close: 'Закрыть',
  loading: 'Загрузка…',
  retry: 'Повторить',
  notDrawn: 'Это не получается показать. Остальная игра работает.',
  textExpand: 'ещё',
  textCollapse: 'свернуть',
  pressBackAgainToExit: 'Нажмите «Назад» ещё раз, чтобы выйти',
};
