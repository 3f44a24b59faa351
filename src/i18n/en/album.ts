/**
 * Holds the English texts of the album screens and builds the album titles from a period and a
 * kind of environment. Two helpers expand one period into the four variants of this type, and the
 * exported object calls them once per key while the module loads, so lookups later read finished
 * strings. The plain titles repeat within a period, for example for Late and Early Cretaceous; a
 * second table adds a depth word to tell such albums apart. Texts in double braces are filled in
 * by the translator at the time of use.
 */
type AlbumNames = { MARINE: string; TERRESTRIAL: string; MARGINAL: string; ANY: string };

/**
 * Puts the environment word after the period: 'Ice Age' gives "Ice Age sea", "Ice Age land" and
 * "Ice Age coast". ANY is the bare period, for an album not tied to one environment.
 */
function names(period: string): AlbumNames {
  return {
    MARINE: `${period} sea`,
    TERRESTRIAL: `${period} land`,
    MARGINAL: `${period} coast`,
    ANY: period,
  };
}

/** Tells apart the albums of one period: the older the layer, the deeper it lies. */
function qualified(period: string, qualifier: string): AlbumNames {
  // Starting from the plain titles keeps the wording of both tables in step: a change to the
  // environment words in names() shows up here too.
  const plain = names(period);
  // The qualifier follows the whole title, so 'Silurian' with 'deeper' gives "Silurian sea,
  // deeper" for MARINE and "Silurian, deeper" for ANY. The four keys are written out, so a key
  // added to AlbumNames must be added here and in names(), or the type check fails.
  return {
    MARINE: `${plain.MARINE}, ${qualifier}`,
    TERRESTRIAL: `${plain.TERRESTRIAL}, ${qualifier}`,
    MARGINAL: `${plain.MARGINAL}, ${qualifier}`,
    ANY: `${plain.ANY}, ${qualifier}`,
  };
}

/**
 * Keys under name and nameQualified are epoch names, several of them synonyms that must share one
 * title, such as Miaolingian, 'Cambrian Series 3' and 'Series 3'. From Cryogenian down only ANY
 * exists, so a reader needs it as the fallback for an environment key. nameQualified omits the
 * youngest epoch of each repeated period: Pridoli has no entry, while Ludlow, Wenlock and
 * Llandovery go deeper step by step. An epoch absent there has to use name. In cover, the _one and
 * _other forms are chosen by count; a count of 0 takes _other in English, so leave count out to
 * get the plain text.
 */
export const album = {
  title: 'Album',
  volume: 'volume {{n}}',
  volumeChip: 'Vol. {{n}}',
  volumeLocked: 'Opens when you complete volume {{n}}',
  closedTag: 'complete',
  ageRange: '{{from}}–{{to}} million years',
  hero: {
    subline: 'Somewhere on Earth',
  },
  continent: {
    SOA: 'South America',
    NOA: 'North America',
    EUR: 'Europe',
    ASI: 'Asia',
    AFR: 'Africa',
    AUS: 'Australia',
    ATA: 'Antarctica',
    OCE: 'Islands of Oceania',
    IOC: 'Indian Ocean islands',
  },
  extra: {
    title: 'Beyond the album',
  },
  cell: {
    unknown: 'Not met yet',
  },
  others: {
    title: 'Other albums',
  },
  early: {
    title: 'Early finds',
    subline: 'Cards from before albums',
  },
  empty: {
    hint: 'The album is empty for now. Scan a point and the first cell opens.',
  },
  noKey: {
    title: 'The album appears after your first scan',
    hint: 'The instrument reads the layer under your feet and starts an album for it.',
  },
  error: {
    hint: "No connection, the album didn't open.",
    retry: 'Try again',
  },
  locked: {
    title: 'Who is this?',
    layer: 'Lives in the layer: {{album}}',
    cta: 'Find points',
  },
  tabCounter: {
    a11y: 'Album {{name}}: {{x}} of {{y}}',
  },
  cover: {
    a11y: 'Cover. {{album}}: {{x}} of {{y}}',
    a11y_one: 'Cover. {{album}}: {{x}} of {{y}}, and {{count}} more real find beyond the album',
    a11y_other: 'Cover. {{album}}: {{x}} of {{y}}, and {{count}} more real finds beyond the album',
  },
  other: {
    hint: "You can see these cells when you scan in this album's area.",
  },
  assemblies: {
    subline: 'Rare creatures: not all parts collected',
  },
  name: {
    Holocene: names('Holocene'),
    Pleistocene: names('Ice Age'),
    Pliocene: names('Pliocene'),
    Miocene: names('Miocene'),
    Oligocene: names('Oligocene'),
    Eocene: names('Eocene'),
    Paleocene: names('Paleocene'),
    'Late Cretaceous': names('Cretaceous'),
    'Early Cretaceous': names('Cretaceous'),
    'Late Jurassic': names('Jurassic'),
    'Middle Jurassic': names('Jurassic'),
    'Early Jurassic': names('Jurassic'),
    'Late Triassic': names('Triassic'),
    'Middle Triassic': names('Triassic'),
    'Early Triassic': names('Triassic'),
    Lopingian: names('Permian'),
    Guadalupian: names('Permian'),
    Cisuralian: names('Permian'),
    Pennsylvanian: names('Coal Age'),
    Mississippian: names('Coal Age'),
    'Late Devonian': names('Devonian'),
    'Middle Devonian': names('Devonian'),
    'Early Devonian': names('Devonian'),
    Pridoli: names('Silurian'),
    Ludlow: names('Silurian'),
    Wenlock: names('Silurian'),
    Llandovery: names('Silurian'),
    'Late Ordovician': names('Ordovician'),
    'Middle Ordovician': names('Ordovician'),
    'Early Ordovician': names('Ordovician'),
    Furongian: names('Cambrian'),
    Miaolingian: names('Cambrian'),
    'Cambrian Series 3': names('Cambrian'),
    'Series 3': names('Cambrian'),
    'Cambrian Series 2': names('Cambrian'),
    'Series 2': names('Cambrian'),
    Terreneuvian: names('Cambrian'),
    Ediacaran: names('Ediacaran'),
    Cryogenian: { ANY: 'Cryogenian' },
    Tonian: { ANY: 'Tonian' },
    Stenian: { ANY: 'Stenian' },
    Ectasian: { ANY: 'Ectasian' },
    Calymmian: { ANY: 'Calymmian' },
    Statherian: { ANY: 'Statherian' },
    Orosirian: { ANY: 'Orosirian' },
    Rhyacian: { ANY: 'Rhyacian' },
    Siderian: { ANY: 'Siderian' },
    Neoarchean: { ANY: 'Neoarchean' },
    Mesoarchean: { ANY: 'Mesoarchean' },
    Paleoarchean: { ANY: 'Paleoarchean' },
    Eoarchean: { ANY: 'Eoarchean' },
    Hadean: { ANY: 'Hadean' },
  },
  nameQualified: {
    'Early Cretaceous': qualified('Cretaceous', 'deeper'),
    'Middle Jurassic': qualified('Jurassic', 'deeper'),
    'Early Jurassic': qualified('Jurassic', 'even deeper'),
    'Middle Triassic': qualified('Triassic', 'deeper'),
    'Early Triassic': qualified('Triassic', 'even deeper'),
    Guadalupian: qualified('Permian', 'deeper'),
    Cisuralian: qualified('Permian', 'even deeper'),
    Mississippian: qualified('Coal Age', 'deeper'),
    'Middle Devonian': qualified('Devonian', 'deeper'),
    'Early Devonian': qualified('Devonian', 'even deeper'),
    Ludlow: qualified('Silurian', 'deeper'),
    Wenlock: qualified('Silurian', 'even deeper'),
    Llandovery: qualified('Silurian', 'deepest'),
    'Middle Ordovician': qualified('Ordovician', 'deeper'),
    'Early Ordovician': qualified('Ordovician', 'even deeper'),
    Miaolingian: qualified('Cambrian', 'deeper'),
    'Cambrian Series 3': qualified('Cambrian', 'deeper'),
    'Series 3': qualified('Cambrian', 'deeper'),
    'Cambrian Series 2': qualified('Cambrian', 'even deeper'),
    'Series 2': qualified('Cambrian', 'even deeper'),
    Terreneuvian: qualified('Cambrian', 'deepest'),
  },
};
