export type DataSource = {
  /**
   * Part of the translation keys for title and body, and in some cases for changes and citation.
   */
  key: 'osm' | 'basemap' | 'macrostrat' | 'sgc' | 'pbdb' | 'paleoModel' | 'openMeteo' | 'phylopic';
  /** Emphasised in the body. */
  license: string | null;
  /** Link to the licence. */
  url: string | null;
};

const ccBy4 = { license: 'CC BY 4.0', url: 'https://creativecommons.org/licenses/by/4.0/' };
const ccBy3 = { license: 'CC BY 3.0', url: 'https://creativecommons.org/licenses/by/3.0/' };

/** All sources of open data, in the order in which they are credited. */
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
