/**
 * Short Russian texts shared between screens: units of distance, button labels, loading and the
 * exit hint.
 */
export const common = {
  meterAbbr: 'м',
  kilometerAbbr: 'км',
  back: 'Назад',
  cancel: 'Отмена',
  close: 'Закрыть',
  loading: 'Загрузка…',
  retry: 'Повторить',
  textExpand: 'ещё',
  textCollapse: 'свернуть',
  pressBackAgainToExit: 'Нажмите «Назад» ещё раз, чтобы выйти',
};
