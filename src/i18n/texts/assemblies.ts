import type { Russian } from '../russian';

export const en = {
  title: 'Fragments',
  about: 'Fragments still missing. Look at points on the same rock.',
  entryCollection: 'Fragments',
  partsLabel: 'Fragments',
  onMap: 'Show on map',
  empty:
    'A creature comes together fragment by fragment — skull, femur, shell. One scan reads one fragment; the rest wait at nearby points on the same rock. Whatever is unfinished sits here.',
  loadError: "Couldn't load this list. Check your connection and try again.",
};

export const ru: Russian<typeof en> = {
  title: 'Части существ',
  about: 'Этих частей ещё не хватает. Ищите их в точках на той же породе.',
  entryCollection: 'Части существ',
  partsLabel: 'Части',
  onMap: 'Показать на карте',
  empty:
    'Существо собирается по частям: череп, бедренная кость, раковина. Один скан читает одну часть, остальные ждут в соседних точках на той же породе. Всё недособранное лежит здесь.',
  loadError: 'Список не загрузился. Проверьте связь и попробуйте снова.',
};
