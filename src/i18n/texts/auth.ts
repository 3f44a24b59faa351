import type { Russian } from '../russian';

export const en = {
  gateTitle: 'Yoth Kelva',
  gateSubtitle: 'Sign in with Google',
  hydrating: 'Loading…',
  signInGoogle: 'Sign in with Google',
  connecting: 'Connecting…',
  notNow: 'Not now',
  genericError: 'Sign-in failed.',
  serverRejected: 'The server did not accept the Google account. Try again later.',
  googleFailed: 'Google did not finish the sign-in. Try again.',
  networkError: 'No connection to the server. Check your network and try again.',
  storeUnreadable: "The phone's secure storage does not open. Nothing is lost; a restart may help.",
  storeUnwritable:
    'The phone cannot store anything now. Free some space or restart it, then try again.',
  googleUnavailable: 'Google sign-in is unavailable right now.',
  alreadyLinked: 'This profile is already linked to another Google account.',
  signOut: 'Sign out',
  signOutConfirmTitle: 'Sign out',
  signOutConfirmText: "You'll be signed out. Your album stays on the server — nothing is lost.",
};

export const ru: Russian<typeof en> = {
  gateTitle: 'Yoth Kelva',
  gateSubtitle: 'Вход через Google',
  hydrating: 'Загрузка…',
  signInGoogle: 'Войти через Google',
  connecting: 'Подключаемся…',
  notNow: 'Не сейчас',
  genericError: 'Войти не удалось.',
  serverRejected: 'Сервер не принял аккаунт Google. Попробуйте позже.',
  googleFailed: 'Google не завершил вход. Попробуйте снова.',
  networkError: 'Нет связи с сервером. Проверьте сеть и попробуйте снова.',
  storeUnreadable: 'Хранилище телефона не открывается. Ничего не пропало, поможет перезагрузка.',
  storeUnwritable:
    'Телефон ничего не может сохранить. Освободите место или перезагрузите его и попробуйте снова.',
  googleUnavailable: 'Вход через Google сейчас недоступен.',
  alreadyLinked: 'Этот профиль уже связан с другим аккаунтом Google.',
  signOut: 'Выйти',
  signOutConfirmTitle: 'Выход',
  signOutConfirmText: 'Вы выйдете из аккаунта. Альбом останется на сервере, ничего не пропадёт.',
};
