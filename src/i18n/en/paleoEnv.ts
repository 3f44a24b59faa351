export const paleoEnv = {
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
