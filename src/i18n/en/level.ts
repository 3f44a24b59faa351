export const level = {
  label: 'level',
  short: 'LV',
  a11y: 'Level {{level}}. {{xp}} XP to level {{next}}',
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
