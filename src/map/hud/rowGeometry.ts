import { fit, mapHud, space, weatherChip } from '@/tokens/layout';

// How the chips of the head-up display share their row. A size of 0 has not been measured yet.

type AlbumStripSize = { seg: number; gap: number };
/** The content of the album chip: the number of cells, and the full widths of its texts. */
export type AlbumChipMeasure = { cells: number; count: number; natural: number };

const { width: segWidth, gap: segGap } = mapHud.albumSeg;

const ALBUM_STRIP_FULL: AlbumStripSize = { seg: segWidth, gap: segGap };
const ALBUM_STRIP_MIN: AlbumStripSize = {
  seg: Math.round(segWidth * fit.minScale.chip),
  gap: Math.round(segGap * fit.minScale.chip),
};
/** Width of the weather chip without its temperature. */
export const WEATHER_ICON_CHIP = 2 * space.md + weatherChip.icon;

export const albumStripWidth = (cells: number, { seg, gap } = ALBUM_STRIP_FULL): number =>
  cells > 0 ? cells * seg + (cells - 1) * gap : 0;

/** Width of everything in the album chip except the album's name. */
export const albumChipChrome = (cells: number, count: number, strip: AlbumStripSize): number =>
  2 * space.md + albumStripWidth(cells, strip) + space.sm + space.xs + Math.ceil(count);

type AlbumRow = AlbumChipMeasure & {
  row: number;
  goal: number;
};

/** The width for the album's name, at most what it needs. */
export function albumNameWidth(measures: AlbumRow & { strip?: AlbumStripSize }): number {
  const { row, goal, cells, count, natural, strip = ALBUM_STRIP_FULL } = measures;
  if (row <= 0 || count <= 0 || natural <= 0) return 0;
  const goalPart = goal > 0 ? goal + mapHud.gap : 0;
  const room = Math.floor(row - goalPart - albumChipChrome(cells, count, strip));
  return Math.max(0, Math.min(Math.ceil(natural), room));
}

/** Makes the segments narrower before the name is cut, and then the gaps between them. */
export function albumStrip(measures: AlbumRow): AlbumStripSize {
  const { row, cells, count, natural } = measures;
  if (row <= 0 || cells <= 0 || count <= 0 || natural <= 0) return ALBUM_STRIP_FULL;
  const missing = Math.ceil(natural * fit.minScale.text) - albumNameWidth(measures);
  if (missing <= 0) return ALBUM_STRIP_FULL;
  const seg = Math.max(ALBUM_STRIP_MIN.seg, segWidth - Math.ceil(missing / cells));
  const rest = missing - (segWidth - seg) * cells;
  if (rest <= 0 || cells === 1) return { seg, gap: segGap };
  return { seg, gap: Math.max(ALBUM_STRIP_MIN.gap, segGap - Math.ceil(rest / (cells - 1))) };
}

/** Omits the strip if the name would still be cut. The counter shows the same progress. */
export function albumChipLayout(measures: AlbumRow): {
  strip: AlbumStripSize | null;
  name: number;
} {
  const strip = albumStrip(measures);
  const name = albumNameWidth({ ...measures, strip });
  const { row, count, natural } = measures;
  const isWhole = name >= Math.ceil(natural * fit.minScale.text);
  if (isWhole || row <= 0 || count <= 0) return { strip, name };
  const alone = albumNameWidth({ ...measures, cells: 0 }) + space.sm;
  return { strip: null, name: Math.min(Math.ceil(natural), alone) };
}

type WeatherRow = AlbumChipMeasure & {
  /** The width of the whole row without its margins. */
  total: number;
  goal: number;
  weatherIcon: number;
  weatherTemp: number;
};

/** Hides the temperature first, before the album's name is cut. */
export function weatherShowsTemp(measures: WeatherRow): boolean {
  const { total, weatherIcon, weatherTemp, cells, count, natural } = measures;
  if (total <= 0 || weatherIcon <= 0 || weatherTemp <= 0) return true;
  if (cells <= 0 || count <= 0 || natural <= 0) return true;
  const row = total - (weatherIcon + weatherTemp + mapHud.gap);
  return albumNameWidth({ ...measures, row }) >= Math.ceil(natural);
}

type Tag = { field: number; chipX: number; chipSide: number; tag: number };

/** The offset of the goal's tag from the centre of its chip that keeps the tag within the row. */
export function goalTagShift({ field, chipX, chipSide, tag }: Tag): number {
  if (field <= 0 || tag <= 0) return 0;
  const centred = chipX + (chipSide - tag) / 2;
  return Math.min(Math.max(centred, 0), Math.max(0, field - tag)) - centred;
}
