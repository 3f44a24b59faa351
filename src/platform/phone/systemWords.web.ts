import { inLanguage } from '@/contract/languages';
import { phoneState } from './phoneState.web';

/** Texts of the simulated system, in its own language. The app's texts are in `src/i18n`. */
const words = {
  en: {
    allow: 'Allow',
    refuse: 'Don’t allow',
    allowApproximate: 'Approximate only',
    keepApproximate: 'Keep approximate',
    changeToPrecise: 'Change to precise',
    ok: 'OK',
    cancel: 'Cancel',
    copy: 'Copy',
    done: 'Done',
    share: 'Share',
    chooseAccount: 'Choose an account',
    toApp: 'to continue to Yoth Kelva',
    locationQuestion: 'Allow Yoth Kelva to access this device’s location?',
    preciseQuestion: 'Change Yoth Kelva’s location access from approximate to precise?',
    notificationQuestion: 'Allow Yoth Kelva to send you notifications?',
    serviceQuestion: 'For a better experience, turn on device location?',
    settings: 'Settings · Yoth Kelva',
    locationServices: 'Location services',
    locationPermission: 'Location permission',
    notificationPermission: 'Notifications',
    installPermission: 'Install unknown apps: allow from Yoth Kelva?',
    installQuestion: 'Do you want to update this app?',
    installUpdate: 'Update',
  },
  ru: {
    allow: 'Разрешить',
    refuse: 'Не разрешать',
    allowApproximate: 'Только примерное',
    keepApproximate: 'Оставить примерное',
    changeToPrecise: 'Разрешить точное',
    ok: 'ОК',
    cancel: 'Отмена',
    copy: 'Копировать',
    done: 'Готово',
    share: 'Поделиться',
    chooseAccount: 'Выберите аккаунт',
    toApp: 'для входа в Yoth Kelva',
    locationQuestion: 'Разрешить приложению Yoth Kelva доступ к местоположению устройства?',
    preciseQuestion: 'Разрешить приложению Yoth Kelva точное местоположение вместо примерного?',
    notificationQuestion: 'Разрешить приложению Yoth Kelva отправлять уведомления?',
    serviceQuestion: 'Включить определение местоположения устройства?',
    settings: 'Настройки · Yoth Kelva',
    locationServices: 'Геолокация',
    locationPermission: 'Доступ к местоположению',
    notificationPermission: 'Уведомления',
    installPermission: 'Установка неизвестных приложений: разрешить для Yoth Kelva?',
    installQuestion: 'Обновить это приложение?',
    installUpdate: 'Обновить',
  },
};

export type SystemWord = keyof typeof words.en;

export function systemWord(word: SystemWord): string {
  return inLanguage(words, phoneState.get().settings.language)[word];
}
