/**
 * Builds the short story of a card from separate sentences: a portrait chosen by group and then
 * environment, and a trait chosen by group alone. Only vertebrate covers all nine environments;
 * trilobite and cephalopod have just the three marine ones, and generic lacks VOLCANIC_SURFACE, so
 * a missing key must lead to the group's DEFAULT. The era texts fill {{era}} and bring their own
 * article, which is why the portraits write none: cambrian in the trilobite REEF text gives "A
 * trilobite of the Cambrian from a reef". The unknown entry, "an undetermined age", fits the same
 * slot.
 */
export const cardStory = {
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
