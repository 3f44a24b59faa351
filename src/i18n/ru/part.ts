/**
 * Russian names of the body parts a creature is put together from, grouped by kind of organism.
 * The group belongs to the key: `aperture` occurs under both `cephalopod` and `shell`. The last
 * group, `event`, names no parts but tells how many have been read, and its `missing` takes a
 * part's name in the nominative after the colon.
 */
export const part = {
  vertebrate: {
    skull: 'Череп',
    jaw: 'Челюсть',
    vertebra: 'Позвонок',
    rib: 'Ребро',
    femur: 'Бедренная кость',
    tibia: 'Большая берцовая кость',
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
    sculpture: 'Скульптура раковины',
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
    mineralizedTrace: 'Минерализованный след',
  },
  event: {
    label: 'Прочитано',
    progress: 'Прочитано частей: {{resolved}} из {{required}}',
    missing: 'Не хватает: {{part}}',
    pending: 'ещё не прочитано',
    complete: 'Все части прочитаны.',
  },
};
