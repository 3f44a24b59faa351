import type { Russian } from '../russian';

export const en = {
  title: 'Remind you about low tide?',
  body: 'Low tide is a reason to scan the shore again. A message comes when it starts nearby: once a day at most, never at night. You can turn it off in your profile.',
  accept: 'Remind me',
  notNow: 'Not now',
};

export const ru: Russian<typeof en> = {
  title: 'Напомнить об отливе?',
  body: 'Отлив — повод просканировать берег ещё раз. Сообщение придёт, когда он начнётся рядом: не чаще раза в день и никогда ночью. Выключить можно в профиле.',
  accept: 'Напомнить',
  notNow: 'Не сейчас',
};
