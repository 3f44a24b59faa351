/**
 * Russian texts for the shared poster and the message sent with it. The phrases are made to nest:
 * an age of «150 млн лет» and the `env` text for a reef fill «{{age}} назад {{env}}» as «150 млн
 * лет назад здесь был риф», and the finished phrase goes into `message`. That is why the `env`
 * texts start in lower case and have no full stop. Within a group the keys tell which values are
 * needed: `env` takes environment and age, `age` the age, `bare` neither. The weekly texts put
 * `count` after «существ:», so one form suits every number.
 */
export const share = {
  poster: {
    place: '{{place}} · {{month}}',
    month: '{{month}}',
    scanner: 'Сканер: {{name}}',
    site: 'Yoth Kelva · {{domain}}',
    reconstruction: 'Реконструкция художника',
    kind: {
      find: 'Находка палеонтологов',
      recon: 'Восстановлено по слою',
      stratum: 'Порода под ногами',
    },
  },
  phrase: {
    age: '{{value}} млн лет',
    ageKy: '{{age}} тыс. лет',
    nameOnly: '{{name}}: вот что показал мой сканер',
    env: {
      REEF: 'здесь был риф',
      MARINE_SHALLOW: 'здесь было мелкое море',
      MARINE_DEEP: 'здесь было глубокое море',
      COASTAL_DELTAIC: 'здесь был берег моря и дельта реки',
      FLUVIAL: 'здесь была речная долина',
      LACUSTRINE: 'здесь было озеро',
      ARID_CONTINENTAL: 'здесь была сухая равнина',
      GLACIAL: 'здесь был ледник',
      VOLCANIC_SURFACE: 'здесь были вулканы',
    },
    find: {
      env: '{{name}}: настоящая находка палеонтологов из этих мест. {{age}} назад {{env}}',
      age: '{{name}}: настоящая находка палеонтологов из этих мест. Возраст: {{age}}',
      bare: '{{name}}: настоящая находка палеонтологов из этих мест',
    },
    recon: {
      env: '{{age}} назад {{env}}. {{name}} — реконструкция: такие существа тогда здесь жили',
    },
    gifted: {
      age: '{{name}}: это мне подарили. Возраст: {{age}}',
      bare: '{{name}}: это мне подарили',
    },
    traded: {
      age: '{{name}}: карточка с обмена. Возраст: {{age}}',
      bare: '{{name}}: карточка с обмена',
    },
    layer: {
      age: '{{name}}: вот что у меня под ногами. Возраст: {{age}}',
      bare: '{{name}}: вот что у меня под ногами',
    },
    album: {
      done: 'Альбом «{{album}}» собран, {{done}} из {{total}}',
      doneVolume: 'Альбом «{{album}}», том {{volume}}, собран, {{done}} из {{total}}',
    },
    week: {
      oldest:
        'Самая древняя находка моей полевой недели: {{name}}, {{age}}. Всего существ: {{count}}',
      bare: 'Моя полевая неделя, существ: {{count}}',
    },
  },
  message: {
    text: '{{phrase}}\nВ игре меня зовут {{name}}\n{{link}}',
    textNoName: '{{phrase}}\n{{link}}',
  },
  button: { preparing: 'Готовим картинку' },
};
