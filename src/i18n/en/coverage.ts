/**
 * Explains why a spot offers no layer to read, or where the nearest one lies. The rock phrases are
 * lower case without a full stop because fossilFree sets them mid-sentence: "Under you: rock
 * changed by heat and pressure." The direction phrases include "to the", so nearLayer with 300 m
 * and NE reads "Layer nearby · 300 m to the northeast".
 */
export const coverage = {
  emptyHere: 'The map is blank here',
  noAgeHere: 'The map gives no age for this layer',
  fossilFree: 'Under you: {{rock}}. This kind of rock never holds fossils.',
  nearLayer: 'Layer nearby · {{distance}} {{direction}}',
  source: 'Source: {{source}}',
  rock: {
    PLUTONIC: 'magma that cooled deep underground',
    METAMORPHIC: 'rock changed by heat and pressure',
  },
  direction: {
    N: 'to the north',
    NE: 'to the northeast',
    E: 'to the east',
    SE: 'to the southeast',
    S: 'to the south',
    SW: 'to the southwest',
    W: 'to the west',
    NW: 'to the northwest',
  },
};
