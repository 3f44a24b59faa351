export type DataSource = {
  /** Names the entry's texts: title, body, and for some how the data was changed and what to cite. */
  key: 'osm' | 'basemap' | 'macrostrat' | 'sgc' | 'pbdb' | 'paleoModel' | 'openMeteo' | 'phylopic';
  /** Stands in the body with emphasis. */
  license: string | null;
  /** Where the licence can be read. */
  url: string | null;
};

const ccBy4 = { license: 'CC BY 4.0', url: 'https://creativecommons.org/licenses/by/4.0/' };
const ccBy3 = { license: 'CC BY 3.0', url: 'https://creativecommons.org/licenses/by/3.0/' };

/** Everybody whose open data the game shows, in the order in which they are thanked. */
export const DATA_SOURCES: readonly DataSource[] = [
  { key: 'osm', license: 'ODbL 1.0', url: 'https://www.openstreetmap.org/copyright' },
  { key: 'basemap', ...ccBy4 },
  { key: 'macrostrat', ...ccBy4 },
  { key: 'sgc', ...ccBy4 },
  { key: 'pbdb', ...ccBy4 },
  { key: 'paleoModel', ...ccBy3 },
  { key: 'openMeteo', ...ccBy4 },
  { key: 'phylopic', license: null, url: null },
];
