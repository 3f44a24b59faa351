/**
 * Russian texts for the player's level and what the next one unlocks. The label is abbreviated for
 * the eye, while `a11y` says it in a full sentence.
 */
export const level = {
  label: 'уровень',
  short: 'УР',
  a11y: 'Уровень {{level}}. До уровня {{next}} ещё {{xp}} опыта',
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
