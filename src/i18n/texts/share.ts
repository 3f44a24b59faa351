import type { Russian } from '../russian';

export const en = {
  poster: {
    place: '{{place}} · {{month}}',
    month: '{{month}}',
    scanner: 'Scanner: {{name}}',
    site: 'Yoth Kelva · {{domain}}',
    reconstruction: "Artist's reconstruction",
    kind: {
      find: 'Found by paleontologists',
      recon: 'Rebuilt from the layer',
      stratum: 'The rock underfoot',
    },
  },
  phrase: {
    age: '{{value}} million years',
    ageKy: '{{age}} thousand years',
    nameOnly: '{{name}} is what my scanner showed',
    env: {
      REEF: 'there was a reef',
      MARINE_SHALLOW: 'there was a shallow sea',
      MARINE_DEEP: 'there was a deep sea',
      COASTAL_DELTAIC: 'there was a seashore with a river delta',
      FLUVIAL: 'there was a river valley',
      LACUSTRINE: 'there was a lake',
      ARID_CONTINENTAL: 'there was a dry plain',
      GLACIAL: 'there was a glacier',
      VOLCANIC_SURFACE: 'there were volcanoes',
    },
    find: {
      env: "{{name}} is a real paleontologists' find from around here. {{age}} ago, {{env}}",
      age: "{{name}} is a real paleontologists' find from around here. Age: {{age}}",
      bare: "{{name}} is a real paleontologists' find from around here",
    },
    recon: {
      env: '{{age}} ago, {{env}}. {{name}} is a reconstruction: creatures like this lived here back then',
    },
    gifted: {
      age: '{{name}} was a gift to me. Age: {{age}}',
      bare: '{{name}} was a gift to me',
    },
    traded: {
      age: '{{name}} is a card from a trade. Age: {{age}}',
      bare: '{{name}} is a card from a trade',
    },
    layer: {
      age: "{{name}} is what's under my feet. Age: {{age}}",
      bare: "{{name}} is what's under my feet",
    },
    album: {
      done: 'Album "{{album}}" complete, {{done}} of {{total}}',
      doneVolume: 'Album "{{album}}", volume {{volume}}, complete, {{done}} of {{total}}',
    },
    week: {
      oldest: '{{name}} is the oldest of my week in the field, {{age}}. {{count}} creatures in all',
      bare: 'My week in the field: {{count}} creatures',
    },
  },
  message: {
    text: "{{phrase}}\nIn the game I'm {{name}}\n{{link}}",
    textNoName: '{{phrase}}\n{{link}}',
  },
  button: { preparing: 'Preparing the picture' },
};

export const ru: Russian<typeof en> = {
  poster: {
    place: '{{place}} · {{month}}',
    month: '{{month}}',
    scanner: 'Игрок: {{name}}',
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
      env: '{{name}}: настоящая находка, палеонтологи сделали её в этих местах. {{age}} назад {{env}}',
      age: '{{name}}: настоящая находка, палеонтологи сделали её в этих местах. Возраст: {{age}}',
      bare: '{{name}}: настоящая находка, палеонтологи сделали её в этих местах',
    },
    recon: {
      env: '{{age}} назад {{env}}. {{name}} — реконструкция: такие существа тогда могли здесь жить',
    },
    gifted: {
      age: '{{name}}: это мне подарили. Возраст: {{age}}',
      bare: '{{name}}: это мне подарили',
    },
    traded: {
      age: '{{name}}: карточка, полученная в обмен. Возраст: {{age}}',
      bare: '{{name}}: карточка, полученная в обмен',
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
