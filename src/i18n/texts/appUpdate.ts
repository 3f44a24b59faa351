import type { Russian } from '../russian';

export const en = {
  title: 'App update',
  offer:
    'Version {{version}} is available. Download and install? Android will confirm the installation.',
  later: 'Later',
  install: 'Install',
  downloading: 'Downloading the update… {{percent}}%',
  verifying: 'Checking the file… {{percent}}%',
  permissionTitle: 'Install permission',
  permissionBody:
    'Android installs updates only with the “Install unknown apps” permission. Open settings and grant it; the download goes on meanwhile.',
  openSettings: 'Open settings',
  blocked:
    'Android refused the installation. Grant the “Install unknown apps” permission and start the game again. The file is already downloaded.',
  failed: 'Could not get the update. The game keeps running on the current version.',
  integrity: 'The download was damaged and removed. Try again later.',
};

export const ru: Russian<typeof en> = {
  title: 'Обновление игры',
  offer: 'Вышла версия {{version}}. Скачать и установить? Android попросит подтвердить установку.',
  later: 'Позже',
  install: 'Установить',
  downloading: 'Скачиваем обновление… {{percent}}%',
  verifying: 'Проверяем файл… {{percent}}%',
  permissionTitle: 'Разрешение на установку',
  permissionBody:
    'Android ставит обновления только с разрешением «Установка неизвестных приложений». Откройте настройки и дайте его, а загрузка пока продолжится.',
  openSettings: 'Открыть настройки',
  blocked:
    'Android не дал установить обновление. Дайте разрешение «Установка неизвестных приложений» и запустите игру снова. Файл уже скачан.',
  failed: 'Обновление не скачалось. Игра продолжает работать на прежней версии.',
  integrity: 'Файл скачался с ошибкой и удалён. Попробуйте позже.',
};
