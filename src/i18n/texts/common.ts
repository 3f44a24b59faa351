import type { Russian } from '../russian';

export const en = {
  /**
   * The language of these texts. Selects the matching name in data that is stored in all languages.
   */
  languageCode: 'en',
  meterAbbr: 'm',
  kilometerAbbr: 'km',
  back: 'Back',
  cancel: 'Cancel',
  close: 'Close',
  loading: 'Loading…',
  retry: 'Try again',
  notDrawn: 'Something broke here. The rest works.',
  textExpand: 'more',
  textCollapse: 'collapse',
  pressBackAgainToExit: 'Press back again to exit',
};

export const ru: Russian<typeof en> = {
  languageCode: 'ru',
  meterAbbr: 'м',
  kilometerAbbr: 'км',
  back: 'Назад',
  cancel: 'Отмена',
  close: 'Закрыть',
  loading: 'Загрузка…',
  retry: 'Повторить',
  notDrawn: 'Здесь что-то сломалось. Остальное работает.',
  textExpand: 'ещё',
  textCollapse: 'свернуть',
  pressBackAgainToExit: 'Нажмите «Назад» ещё раз, чтобы выйти',
};
