import type { Russian } from '../russian';

export const en = {
  vertebrate: {
    skull: 'Skull',
    jaw: 'Jaw',
    vertebra: 'Vertebra',
    rib: 'Rib',
    femur: 'Femur',
    tibia: 'Tibia',
    scapula: 'Scapula',
    pelvis: 'Pelvis',
    tooth: 'Tooth',
    claw: 'Claw',
  },
  trilobite: {
    cephalon: 'Cephalon',
    thorax: 'Thorax',
    pygidium: 'Pygidium',
  },
  cephalopod: {
    whorl: 'Whorl',
    aperture: 'Aperture',
    septum: 'Septum',
    bodyChamber: 'Body chamber',
  },
  shell: {
    valve: 'Valve',
    umbo: 'Umbo',
    aperture: 'Aperture',
    sculpture: 'Shell sculpture',
  },
  plant: {
    leafImpression: 'Leaf impression',
    stemFragment: 'Stem fragment',
    spore: 'Spore',
    seed: 'Seed',
  },
  generic: {
    fragment: 'Fragment',
    impression: 'Impression',
    mineralizedTrace: 'Mineralised trace',
  },
  event: {
    label: 'Read',
    progress: '{{resolved}} of {{required}} parts read',
    missing: 'Missing: {{part}}',
    pending: 'not read yet',
    complete: 'All parts read.',
  },
};

export const ru: Russian<typeof en> = {
  vertebrate: {
    skull: 'Череп',
    jaw: 'Челюсть',
    vertebra: 'Позвонок',
    rib: 'Ребро',
    femur: 'Бедренная кость',
    tibia: 'Кость голени',
    scapula: 'Лопатка',
    pelvis: 'Таз',
    tooth: 'Зуб',
    claw: 'Коготь',
  },
  trilobite: {
    cephalon: 'Головной щит',
    thorax: 'Туловище',
    pygidium: 'Хвостовой щит',
  },
  cephalopod: {
    whorl: 'Оборот раковины',
    aperture: 'Устье',
    septum: 'Перегородка',
    bodyChamber: 'Жилая камера',
  },
  shell: {
    valve: 'Створка',
    umbo: 'Макушка',
    aperture: 'Устье',
    sculpture: 'Узор раковины',
  },
  plant: {
    leafImpression: 'Отпечаток листа',
    stemFragment: 'Обломок стебля',
    spore: 'Спора',
    seed: 'Семя',
  },
  generic: {
    fragment: 'Фрагмент',
    impression: 'Отпечаток',
    mineralizedTrace: 'Окаменелый след',
  },
  event: {
    label: 'Прочитано',
    progress: 'Прочитано частей: {{resolved}} из {{required}}',
    missing: 'Не хватает: {{part}}',
    pending: 'ещё не прочитано',
    complete: 'Все части прочитаны.',
  },
};
