import type { Russian } from '../russian';

export const en = {
  label: 'level',
  short: 'LV',
  a11y: 'Level {{level}}. {{xp}} XP to level {{next}}',
  top: 'Level {{level}}',
  hint: {
    toNext: '{{xp}} XP to level {{level}}',
    unlockRange: 'Unlocks range {{meters}} m',
    unlockBody: 'Unlocks a new look',
    unlockLook: {
      body: 'Unlocks a new case',
      frame: 'Unlocks a new frame',
      sticker: 'Unlocks a new sticker',
    },
  },
};

export const ru: Russian<typeof en> = {
  label: 'уровень',
  short: 'УР',
  a11y: 'Уровень {{level}}. До уровня {{next}} ещё {{xp}} опыта',
  top: 'Уровень {{level}}',
  hint: {
    toNext: '{{xp}} опыта до уровня {{level}}',
    unlockRange: 'Откроет радиус {{meters}} м',
    unlockBody: 'Откроет новый облик',
    unlockLook: {
      body: 'Откроет новый корпус',
      frame: 'Откроет новую рамку',
      sticker: 'Откроет новую наклейку',
    },
  },
};
