export const place = {
  block: {
    readings: 'READINGS',
    finds: 'Found here · {{count}}',
  },
  field: {
    environment: 'WHAT IT WAS',
  },
  where: {
    kindSite: '{{kind}}, point inside',
    site: 'The point sits inside this area',
    kindNearby: '{{kind}}, {{distance}} to the {{direction}}',
    nearby: '{{distance}} to the {{direction}} of here',
    kindNearbyNoBearing: '{{kind}}, {{distance}} away',
    nearbyNoBearing: '{{distance}} from here',
    kindSettlement: '{{kind}}, point within',
    settlement: 'The point sits within the settlement',
    adminCountry: 'Placed at country level',
    adminRegion: 'Placed within this region',
    adminLocal: 'Placed within this district',
  },
  paleo: {
    line: 'This land lay about {{distance}} to the {{direction}}',
    lineDeep: 'This land lay {{magnitude}} to the {{direction}}',
    lineUnmoved: 'This land has barely moved',
    age: '{{age}} MA AGO',
    deepNote:
      "At this depth of time the accepted models disagree — sometimes twofold. We won't pretend that's settled.",
    basisFormation: 'Position taken from a find in the {{formation}} layer, {{distance}} away',
    basisRecord: 'Position taken from record no. {{id}}, {{distance}} away',
    model: '{{model}} model',
    modelUnknown: 'Position model not named',
    magnitude: {
      hundreds: 'hundreds of kilometres',
      thousands: 'thousands of kilometres',
      manyThousands: 'many thousands of kilometres',
    },
  },
  headline: {
    join: '{{a}} · {{b}}',
    unnamed: 'Unnamed spot',
  },
  empty: {
    paleo: 'The age of the layers here is known too roughly to work out where this land was.',
    finds: 'Nothing from this point made it into the album. An empty layer is a reading too.',
  },
};
