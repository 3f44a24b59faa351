import type { Russian } from '../russian';

export const en = {
  REEF: 'reef',
  MARINE_SHALLOW: 'shallow sea',
  MARINE_DEEP: 'deep sea',
  COASTAL_DELTAIC: 'coast and delta',
  FLUVIAL: 'river valley',
  LACUSTRINE: 'lake',
  ARID_CONTINENTAL: 'arid plains',
  GLACIAL: 'glacier',
  SUBMARINE_VOLCANIC: 'undersea volcanoes',
  VOLCANIC_SURFACE: 'volcanoes on land',
  PLUTONIC_DEPTH: 'magma cooled at depth',
  METAMORPHIC: 'heat and pressure at depth',
  SEDIMENTARY_UNDIFFERENTIATED: 'sedimentary rock, no finer detail',
  UNKNOWN: 'undetermined',
};

export const ru: Russian<typeof en> = {
  REEF: 'риф',
  MARINE_SHALLOW: 'мелкое море',
  MARINE_DEEP: 'глубокое море',
  COASTAL_DELTAIC: 'побережье и дельта',
  FLUVIAL: 'речная долина',
  LACUSTRINE: 'озеро',
  ARID_CONTINENTAL: 'засушливые равнины',
  GLACIAL: 'ледник',
  SUBMARINE_VOLCANIC: 'подводные вулканы',
  VOLCANIC_SURFACE: 'вулканы на суше',
  PLUTONIC_DEPTH: 'магма, остывшая на глубине',
  METAMORPHIC: 'жар и давление на глубине',
  SEDIMENTARY_UNDIFFERENTIATED: 'осадочная порода, точнее не определить',
  UNKNOWN: 'не определена',
};
