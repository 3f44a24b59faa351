import { languageOf } from '../../src/contract/languages.ts';
import { fileEndpoint, type Lang } from '../http/endpoint.ts';
import { FileAnswer } from '../http/fileAnswer.ts';
import { HttpError } from '../http/httpError.ts';
import { earthLayers } from '../tiles/earthTile.ts';
import { lettersFrom, lettersInRange } from '../tiles/glyphs.ts';
import type { TileId } from '../tiles/tileFrame.ts';
import { townLayers } from '../tiles/townTile.ts';
import { encodeTile } from '../tiles/vectorTile.ts';
import { createBoundedCache } from '../world/createBoundedCache.ts';

/** Lower zoom levels show the continents, higher ones the town. */
const townFromZoom = 8;
const deepestZoom = 15;

const tiles = createBoundedCache<Uint8Array>(300);

const letters = createBoundedCache<Uint8Array>(20);
/** MapLibre requests glyphs only up to this character. */
const lastLetter = 0xffff;

const drawTile = (tile: TileId, lang: Lang): Uint8Array =>
  tiles(`${lang}/${tile.z}/${tile.x}/${tile.y}`, () =>
    encodeTile(tile.z < townFromZoom ? earthLayers(tile, lang) : townLayers(tile, lang)),
  );

/** Map tiles that work without internet, in the OpenMapTiles schema. */
export const tileEndpoints = [
  fileEndpoint('/tiles.json', ({ headers, query, lang }) => {
    const shown = languageOf(query.lang ?? '') ?? lang;
    return {
      tilejson: '3.0.0',
      tiles: [`http://${headers.host}/tiles/{z}/{x}/{y}.pbf?lang=${shown}`],
      minzoom: 0,
      maxzoom: deepestZoom,
      attribution: 'Made-up town of the local game server; continents by Natural Earth',
    };
  }),
  fileEndpoint('/tiles/:z/:x/:file', ({ params, query }) => {
    const y = params.file.match(/^(\d{1,7})\.pbf$/)?.[1];
    const tile = { z: Number(params.z), x: Number(params.x), y: Number(y) };
    const size = 2 ** tile.z;
    const isIn = (value: number) => Number.isInteger(value) && value >= 0 && value < size;
    if (!(tile.z >= 0 && tile.z <= deepestZoom) || !isIn(tile.x) || !isIn(tile.y)) {
      throw new HttpError(404, 'NOT_FOUND');
    }
    const bytes = drawTile(tile, languageOf(query.lang ?? '') ?? 'en');
    return new FileAnswer('application/x-protobuf', bytes, 3600);
  }),
  // Glyphs. MapLibre Native shows no map before it has loaded those of its labels.
  fileEndpoint('/letters/:stack/:file', ({ params }) => {
    const first = Number(params.file.match(/^(\d{1,5})-\d{1,5}\.pbf$/)?.[1]);
    if (!(first % lettersInRange === 0 && first <= lastLetter))
      throw new HttpError(404, 'NOT_FOUND');
    const weight = /bold/i.test(params.stack) ? 'bold' : 'plain';
    const bytes = letters(`${weight}/${first}`, () => lettersFrom(first, weight));
    return new FileAnswer('application/x-protobuf', bytes, 3600);
  }),
];
