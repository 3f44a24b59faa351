import type { Russian } from '../russian';

export const en = {
  portrait: {
    vertebrate: {
      REEF: 'A vertebrate of {{era}} from a reef, where clear, sunlit water was crowded with life.',
      MARINE_SHALLOW:
        'A vertebrate of {{era}} from a shallow sea, where light reached the bottom and food was plentiful.',
      MARINE_DEEP:
        'A vertebrate of {{era}} from deep water, where it was dark and fine mud settled slowly.',
      COASTAL_DELTAIC:
        'A vertebrate of {{era}} from a coast with a river delta, where fresh water met the tides.',
      FLUVIAL:
        'A vertebrate of {{era}} from a river valley, where floods buried whatever lay on the banks.',
      LACUSTRINE:
        'A vertebrate of {{era}} from a lake, whose quiet bottom kept even small bones in place.',
      ARID_CONTINENTAL:
        'A vertebrate of {{era}} from arid plains, where rain was rare and the wind moved the sand.',
      GLACIAL:
        'A vertebrate of {{era}} from the edge of a glacier, among bare stones and icy meltwater.',
      VOLCANIC_SURFACE:
        'A vertebrate of {{era}} from volcanic country, where falling ash could bury everything within days.',
      DEFAULT: 'A vertebrate of {{era}}; the rock does not say what kind of place this was.',
    },
    trilobite: {
      REEF: 'A trilobite of {{era}} from a reef, a maze of nooks to crawl through and hide in.',
      MARINE_SHALLOW:
        'A trilobite of {{era}} from a shallow sea, on a bottom that sunlight still reached.',
      MARINE_DEEP:
        'A trilobite of {{era}} from deep water, so dark that some of its kin there had no eyes at all.',
      DEFAULT: 'A trilobite of {{era}} — an arthropod that lived only in the sea.',
    },
    cephalopod: {
      REEF: 'A cephalopod of {{era}} from a reef, with a meal in every crevice.',
      MARINE_SHALLOW: 'A cephalopod of {{era}} from a shallow sea, bright and full of prey.',
      MARINE_DEEP:
        'A cephalopod of {{era}} from the deep sea, where it was dark and meals were few.',
      DEFAULT:
        "A cephalopod of {{era}} — a sea animal with tentacles, kin to today's squid and nautiluses.",
    },
    shell: {
      REEF: 'A shelled animal of {{era}} from a reef, where every hard surface was already taken.',
      MARINE_SHALLOW:
        'A shelled animal of {{era}} from a shallow sea, on a sunlit bottom stirred by the waves.',
      MARINE_DEEP:
        'A shelled animal of {{era}} from deep water, on quiet mud that no wave could reach.',
      COASTAL_DELTAIC:
        'A shelled animal of {{era}} from a coast with a river delta, where salt water and fresh kept changing places.',
      FLUVIAL:
        'A shelled animal of {{era}} from a river valley, where the current never let the sand rest.',
      LACUSTRINE: 'A shelled animal of {{era}} from a lake with a calm, muddy bottom.',
      DEFAULT: 'A shelled animal of {{era}}; the rock does not say what kind of place this was.',
    },
    plant: {
      REEF: 'A plant of {{era}} from a reef: it grew in the sunlit water or drifted in from the shore.',
      MARINE_SHALLOW:
        'A plant of {{era}} from a shallow sea: it grew on the sunlit bottom or was carried out by a river.',
      MARINE_DEEP:
        'A plant of {{era}} from deep water, where no plant can grow: it sank there after a long drift.',
      COASTAL_DELTAIC:
        'A plant of {{era}} from a coast with a river delta, a green tangle of channels and marshes.',
      FLUVIAL:
        'A plant of {{era}} from a river valley, where every flood left fresh silt on the banks.',
      LACUSTRINE: 'A plant of {{era}} from a lake, where fallen leaves sank into soft mud.',
      ARID_CONTINENTAL:
        'A plant of {{era}} from arid plains, where one rain had to last a long time.',
      VOLCANIC_SURFACE:
        'A plant of {{era}} from volcanic country, where ash fed the soil and now and then buried a forest whole.',
      DEFAULT: 'A plant of {{era}}; the rock does not say what kind of place this was.',
    },
    generic: {
      REEF: 'A creature of {{era}} from a reef, where life built its own house of stone.',
      MARINE_SHALLOW:
        'A creature of {{era}} from a shallow sea, with light all the way to the bottom.',
      MARINE_DEEP:
        'A creature of {{era}} from deep water, where it was dark and food sank slowly from above.',
      COASTAL_DELTAIC:
        'A creature of {{era}} from a coast with a river delta, half sea and half land.',
      FLUVIAL: 'A creature of {{era}} from a river valley, among sandbars, backwaters and mud.',
      LACUSTRINE:
        'A creature of {{era}} from a lake, where layer after layer of silt settled quietly.',
      ARID_CONTINENTAL:
        'A creature of {{era}} from arid plains, where water decided who would stay.',
      GLACIAL: 'A creature of {{era}} from the edge of a glacier, where few could bear the cold.',
      DEFAULT: 'A creature of {{era}}; the rock does not say what kind of place this was.',
    },
  },
  trait: {
    vertebrate:
      'Cut across, a fossil bone shows how fast the animal grew and how old it was when it died.',
    trilobite: 'Trilobites shed their armour as they grew, so one animal could leave many fossils.',
    cephalopod:
      'Its shell grew chamber by chamber, and the walls between the chambers help to tell species apart.',
    shell: 'The shell grew layer by layer at its edge, so its lines are a diary of that life.',
    plant: 'Leaves often survive as a thin film of carbon that still shows the veins.',
    generic: 'Such fossils are read by their outline, their structure and the rock around them.',
  },
  extant: 'This genus is still alive today.',
  era: {
    quaternary: 'the Quaternary',
    neogene: 'the Neogene',
    paleogene: 'the Paleogene',
    cretaceous: 'the Cretaceous',
    jurassic: 'the Jurassic',
    triassic: 'the Triassic',
    permian: 'the Permian',
    carboniferous: 'the Carboniferous',
    devonian: 'the Devonian',
    silurian: 'the Silurian',
    ordovician: 'the Ordovician',
    cambrian: 'the Cambrian',
    neoproterozoic: 'the Neoproterozoic',
    mesoproterozoic: 'the Mesoproterozoic',
    paleoproterozoic: 'the Paleoproterozoic',
    archean: 'the Archean',
    hadean: 'the Hadean',
    unknown: 'an undetermined age',
  },
};

export const ru: Russian<typeof en> = {
  portrait: {
    vertebrate: {
      REEF: 'Позвоночное {{era}} с рифа, где в прозрачной, залитой солнцем воде кипела жизнь.',
      MARINE_SHALLOW:
        'Позвоночное {{era}} из мелкого моря, где свет доставал до дна, а еды хватало всем.',
      MARINE_DEEP:
        'Позвоночное {{era}} с большой глубины, где было темно и медленно оседал тонкий ил.',
      COASTAL_DELTAIC:
        'Позвоночное {{era}} с побережья у дельты реки, где пресная вода встречалась с приливом.',
      FLUVIAL:
        'Позвоночное {{era}} из речной долины, где паводок заносил илом всё, что лежало на берегу.',
      LACUSTRINE: 'Позвоночное {{era}} из озера, на тихом дне которого уцелели даже мелкие кости.',
      ARID_CONTINENTAL:
        'Позвоночное {{era}} с засушливых равнин, где дождь был редкостью, а ветер гнал песок.',
      GLACIAL:
        'Позвоночное {{era}} с края ледника, где были только голые камни и ледяная талая вода.',
      VOLCANIC_SURFACE:
        'Позвоночное {{era}} из края вулканов, где пепел мог засыпать всю округу за считаные дни.',
      DEFAULT: 'Позвоночное {{era}}; что это было за место, порода не говорит.',
    },
    trilobite: {
      REEF: 'Трилобит {{era}} с рифа, полного щелей и укромных уголков.',
      MARINE_SHALLOW: 'Трилобит {{era}} из мелкого моря, до дна которого ещё доходил свет.',
      MARINE_DEEP:
        'Трилобит {{era}} с большой глубины, где так темно, что у некоторых его родичей не было глаз.',
      DEFAULT: 'Трилобит {{era}} — членистоногое, которое жило только в море.',
    },
    cephalopod: {
      REEF: 'Головоногий моллюск {{era}} с рифа, где добыча пряталась в каждой щели.',
      MARINE_SHALLOW: 'Головоногий моллюск {{era}} из мелкого моря, светлого и полного добычи.',
      MARINE_DEEP:
        'Головоногий моллюск {{era}} с большой глубины, где темно, а еда попадается редко.',
      DEFAULT:
        'Головоногий моллюск {{era}} — морское животное со щупальцами, родня нынешних кальмаров и наутилусов.',
    },
    shell: {
      REEF: 'Раковинное животное {{era}} с рифа, где был занят каждый твёрдый уголок.',
      MARINE_SHALLOW:
        'Раковинное животное {{era}} из мелкого моря, со светлого дна, которое ворошили волны.',
      MARINE_DEEP:
        'Раковинное животное {{era}} с большой глубины, где ил не тревожила ни одна волна.',
      COASTAL_DELTAIC:
        'Раковинное животное {{era}} с побережья у дельты реки, где солёная вода то и дело сменялась пресной.',
      FLUVIAL: 'Раковинное животное {{era}} из речной долины, где течение не давало песку улечься.',
      LACUSTRINE: 'Раковинное животное {{era}} из озера со спокойным илистым дном.',
      DEFAULT: 'Раковинное животное {{era}}; что это было за место, порода не говорит.',
    },
    plant: {
      REEF: 'Растение {{era}} с рифа: оно росло в светлой воде или приплыло с берега.',
      MARINE_SHALLOW:
        'Растение {{era}} из мелкого моря: оно росло на светлом дне, или его вынесла река.',
      MARINE_DEEP:
        'Растение {{era}} с большой глубины, где растениям не выжить: оно утонуло там после долгого дрейфа.',
      COASTAL_DELTAIC:
        'Растение {{era}} с побережья у дельты реки, из зелёной путаницы проток и болот.',
      FLUVIAL:
        'Растение {{era}} из речной долины, где каждый паводок оставлял на берегах свежий ил.',
      LACUSTRINE: 'Растение {{era}} из озера, где опавшие листья погружались в мягкий ил.',
      ARID_CONTINENTAL:
        'Растение {{era}} с засушливых равнин, где одного дождя должно было хватить надолго.',
      VOLCANIC_SURFACE:
        'Растение {{era}} из края вулканов, где пепел удобрял почву, а порой засыпал целый лес.',
      DEFAULT: 'Растение {{era}}; что это было за место, порода не говорит.',
    },
    generic: {
      REEF: 'Существо {{era}} с рифа, где жизнь сама строила себе дом из камня.',
      MARINE_SHALLOW: 'Существо {{era}} из мелкого моря, светлого до самого дна.',
      MARINE_DEEP:
        'Существо {{era}} с большой глубины, где темно и еда медленно опускается сверху.',
      COASTAL_DELTAIC: 'Существо {{era}} с побережья у дельты реки: ещё море, уже суша.',
      FLUVIAL: 'Существо {{era}} из речной долины с её отмелями, заводями и илом.',
      LACUSTRINE: 'Существо {{era}} из озера, где слой за слоем тихо оседал ил.',
      ARID_CONTINENTAL: 'Существо {{era}} с засушливых равнин, где всё решала вода.',
      GLACIAL: 'Существо {{era}} с края ледника, где холод выдерживали немногие.',
      DEFAULT: 'Существо {{era}}; что это было за место, порода не говорит.',
    },
  },
  trait: {
    vertebrate:
      'На срезе ископаемой кости видно, как быстро животное росло и сколько ему было лет.',
    trilobite:
      'Трилобиты росли и сбрасывали панцирь, поэтому одно животное могло оставить много окаменелостей.',
    cephalopod:
      'Его раковина росла камера за камерой, и по перегородкам между ними различают виды.',
    shell: 'Раковина нарастала по краю, слой за слоем: её линии — дневник этой жизни.',
    plant: 'От листьев часто остаётся тонкая углистая плёнка, на которой видны даже жилки.',
    generic: 'Такие окаменелости читают по контуру, строению и породе вокруг них.',
  },
  extant: 'Этот род живёт и сегодня.',
  era: {
    quaternary: 'антропогена',
    neogene: 'неогена',
    paleogene: 'палеогена',
    cretaceous: 'мелового периода',
    jurassic: 'юрского периода',
    triassic: 'триасового периода',
    permian: 'пермского периода',
    carboniferous: 'каменноугольного периода',
    devonian: 'девонского периода',
    silurian: 'силурийского периода',
    ordovician: 'ордовикского периода',
    cambrian: 'кембрийского периода',
    neoproterozoic: 'неопротерозоя',
    mesoproterozoic: 'мезопротерозоя',
    paleoproterozoic: 'палеопротерозоя',
    archean: 'архея',
    hadean: 'катархея',
    unknown: 'неизвестного возраста',
  },
};
