import type { Russian } from '../russian';

export const en = {
  SHOREFACE: {
    label: 'right at the shore',
    short: 'right at the shore',
    hint: 'Waves combed the sand here day and night. Only hard shells and heavy bones stayed behind.',
  },
  TRANSITION_ZONE_LOWER_SHOREFACE: {
    label: 'just beyond the surf',
    short: 'just beyond the surf',
    hint: 'Everyday waves no longer reached the bottom, but storms did. They left thin sheets of sand between layers of mud.',
  },
  OFFSHORE: {
    label: 'open seafloor',
    short: 'open seafloor',
    hint: 'Far from the shore the bottom was calm. Fine mud settled on it, and shells lay where they fell.',
  },
  OFFSHORE_SHELF: {
    label: 'the drowned edge of the continent',
    short: 'the drowned shelf',
    hint: 'Here the sea had flooded the edge of a continent. The bottom lay deeper than everyday waves can reach, and mud covered it slowly.',
  },
  DEEP_WATER_INDET: {
    label: 'deep water',
    short: 'deep water',
    hint: 'Little light, if any, reached this bottom. Fine silt and the shells of tiny floating creatures sank here from above.',
  },
  SHALLOW_SUBTIDAL_INDET: {
    label: 'shallow, never dry',
    short: 'shallow, never dry',
    hint: 'Light reached the bottom, and even the lowest tide never bared it. Sand and broken shells gathered here.',
  },
  OPEN_SHALLOW_SUBTIDAL: {
    label: 'open shallows',
    short: 'open shallows',
    hint: 'Nothing sheltered these shallows from the open sea. Waves rolled the shells about and washed the mud away.',
  },
  ESTUARY_BAY: {
    label: 'estuary or bay',
    short: 'estuary or bay',
    hint: 'River water mixed with the sea here. Mud settled in the quiet corners, together with leaves and wood from the land.',
  },
  BASINAL_CARBONATE: {
    label: 'the floor of a chalk basin',
    short: 'a chalk basin',
    hint: 'Limy ooze gathered here in deep, still water. It was mostly the shells of tiny floating creatures, and it buried things gently.',
  },
  CARBONATE_INDET: {
    label: 'chalk bottom, no finer detail',
    short: 'chalk bottom',
    hint: 'The bottom was made of lime: shells, their crumbs and limy mud. It usually forms in clear water, where rivers bring little sand.',
  },
  REEF_BUILDUP_OR_BIOHERM: {
    label: 'a mound built by its own inhabitants',
    short: 'a living reef mound',
    hint: 'Corals, sponges or algae grew on top of one another until they rose above the seafloor. Smaller creatures moved into the gaps.',
  },
  FLOODPLAIN: {
    label: 'river floodplain',
    short: 'river floodplain',
    hint: 'Each time the river overflowed, it left a layer of silt. Footprints, leaves and bones were buried under it.',
  },
  CHANNEL: {
    label: 'a river channel',
    short: 'a river channel',
    hint: 'Running water sorted sand and gravel here. It carried bones and shells along and dropped the heaviest of them first.',
  },
  FLUVIAL_LACUSTRINE_INDET: {
    label: 'river or lake',
    short: 'river or lake',
    hint: 'This was fresh water, flowing or still. Silt and sand settled in it, with whatever fell in from the banks.',
  },
  TAR: {
    label: 'tar seep',
    short: 'tar seep',
    hint: 'Thick natural tar seeped out of the ground here. Animals got stuck in it, and so did the hunters that came for them.',
  },
  COASTAL_INDET: {
    label: 'coast, no finer detail',
    short: 'coast',
  },
  FLUVIAL_INDET: {
    label: 'river, no finer detail',
    short: 'river',
  },
  LACUSTRINE_INDET: {
    label: 'lake, no finer detail',
    short: 'lake',
  },
  MARINE_INDET: {
    label: 'sea, no finer detail',
    short: 'sea',
  },
  TERRESTRIAL_INDET: {
    label: 'land, no finer detail',
    short: 'land',
  },
};

export const ru: Russian<typeof en> = {
  SHOREFACE: {
    label: 'у самого берега',
    short: 'у самого берега',
    hint: 'Волны день и ночь перебирали здесь песок. Оставались только прочные раковины и тяжёлые кости.',
  },
  TRANSITION_ZONE_LOWER_SHOREFACE: {
    label: 'сразу за полосой прибоя',
    short: 'сразу за полосой прибоя',
    hint: 'Обычные волны до дна уже не доставали, а штормы доставали. После них между слоями ила оставался тонкий слой песка.',
  },
  OFFSHORE: {
    label: 'открытое морское дно',
    short: 'открытое морское дно',
    hint: 'Вдали от берега на дне было спокойно. Оседал тонкий ил, и раковины лежали там, где упали.',
  },
  OFFSHORE_SHELF: {
    label: 'затопленный край материка',
    short: 'затопленный шельф',
    hint: 'Море залило здесь край материка. Дно лежало глубже, чем достают обычные волны, и его медленно покрывал ил.',
  },
  DEEP_WATER_INDET: {
    label: 'большая глубина',
    short: 'большая глубина',
    hint: 'Света на этом дне почти не было или не было совсем. Сверху опускались тонкий ил и раковинки крошечных плавающих существ.',
  },
  SHALLOW_SUBTIDAL_INDET: {
    label: 'мелководье, которое не осушалось',
    short: 'постоянное мелководье',
    hint: 'Свет доходил до дна, и даже самый сильный отлив его не обнажал. Здесь копились песок и обломки раковин.',
  },
  OPEN_SHALLOW_SUBTIDAL: {
    label: 'открытое мелководье',
    short: 'открытое мелководье',
    hint: 'Ничто не закрывало это мелководье от открытого моря. Волны катали раковины и вымывали ил.',
  },
  ESTUARY_BAY: {
    label: 'устье реки или залив',
    short: 'устье реки или залив',
    hint: 'Речная вода смешивалась здесь с морской. В тихих уголках оседал ил, а с ним листья и древесина с берега.',
  },
  BASINAL_CARBONATE: {
    label: 'дно бассейна с известковым илом',
    short: 'известковый бассейн',
    hint: 'В глубокой тихой воде копился известковый ил, в основном раковинки крошечных плавающих существ. Всё, что в него падало, он укрывал бережно.',
  },
  CARBONATE_INDET: {
    label: 'известковое дно, точнее не определить',
    short: 'известковое дно',
    hint: 'Дно состояло из извести: раковин, их крошек и известкового ила. Такое обычно бывает в чистой воде, куда реки приносят мало песка.',
  },
  REEF_BUILDUP_OR_BIOHERM: {
    label: 'холм, который построили его жители',
    short: 'живой рифовый холм',
    hint: 'Кораллы, губки или водоросли росли друг на друге, пока не поднялись над дном. В промежутках селились существа помельче.',
  },
  FLOODPLAIN: {
    label: 'речная пойма',
    short: 'речная пойма',
    hint: 'При каждом разливе река оставляла слой ила. Под ним сохранялись следы, листья и кости.',
  },
  CHANNEL: {
    label: 'русло реки',
    short: 'русло реки',
    hint: 'Текучая вода сортировала здесь песок и гальку. Кости и раковины она несла с собой и самые тяжёлые бросала первыми.',
  },
  FLUVIAL_LACUSTRINE_INDET: {
    label: 'река или озеро',
    short: 'река или озеро',
    hint: 'Здесь была пресная вода, текучая или стоячая. В ней оседали ил, песок и всё, что падало с берегов.',
  },
  TAR: {
    label: 'выход природного битума',
    short: 'выход природного битума',
    hint: 'Из земли сочился густой природный битум. В нём увязали животные, а за ними и хищники, которые приходили поживиться.',
  },
  COASTAL_INDET: {
    label: 'берег, точнее не определить',
    short: 'берег',
  },
  FLUVIAL_INDET: {
    label: 'река, точнее не определить',
    short: 'река',
  },
  LACUSTRINE_INDET: {
    label: 'озеро, точнее не определить',
    short: 'озеро',
  },
  MARINE_INDET: {
    label: 'море, точнее не определить',
    short: 'море',
  },
  TERRESTRIAL_INDET: {
    label: 'суша, точнее не определить',
    short: 'суша',
  },
};
