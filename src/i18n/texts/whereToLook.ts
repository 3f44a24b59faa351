import type { Russian } from '../russian';

export const en = {
  button: 'Where it might be',
  titleAnon: 'Where it might be',
  hint_one: 'Might turn up nearby at {{count}} point',
  hint_other: 'Might turn up nearby at {{count}} points',
  nearest: 'Nearest point: {{distance}}',
  makeGoal: 'Make it my goal',
  clearGoal: 'Drop the goal',
  goalChip: 'Your goal. See where it might be',
  suggestedTag: 'hint',
  pickOther: 'Pick another',
  suggestedA11y: 'A goal the instrument suggests. See where it might be',
  noneFarKm: 'Not found nearby. Closest it was found: {{km}} km away',
  noneNoData: "It isn't known where it was found",
};

export const ru: Russian<typeof en> = {
  button: 'Где искать',
  titleAnon: 'Где искать',
  hint_one: 'Может встретиться рядом на {{count}} точке',
  hint_few: 'Может встретиться рядом на {{count}} точках',
  hint_many: 'Может встретиться рядом на {{count}} точках',
  hint_other: 'Может встретиться рядом на {{count}} точки',
  nearest: 'Ближайшая точка: {{distance}}',
  makeGoal: 'Сделать целью',
  clearGoal: 'Снять цель',
  goalChip: 'Ваша цель. Посмотреть, где искать',
  suggestedTag: 'совет',
  pickOther: 'Выбрать другую',
  suggestedA11y: 'Цель, которую советует прибор. Посмотреть, где искать',
  noneFarKm: 'Рядом не находили. Ближайшая находка в {{km}} км отсюда',
  noneNoData: 'Где его находили, неизвестно',
};
