import type { Silhouette, SilhouetteFile } from '@/contract/card';
import { config } from '@/platform/config';
import { device } from '@/platform/device/device';
import { plateContentRatio } from '@/tokens/layout';

/** The absolute URL of an image. The server sends either a URL or a path. */
export function resolveAssetUrl(addressOrPath: string | null | undefined): string | null {
  const text = addressOrPath?.trim();
  if (!text) return null;
  if (/^https?:\/\//i.test(text)) return text;
  return `${config.apiUrl.replace(/\/+$/, '')}/${text.replace(/^\//, '')}`;
}

/** The smallest file that is sharp on a plate of this side, or else the largest. */
export function silhouetteImageUrl(
  silhouette: Silhouette | null | undefined,
  side?: number,
): string | null {
  const raster = filesOf(silhouette?.files?.raster);
  const sized = raster
    .map((file) => ({ url: file.url, side: sideOf(file) }))
    .filter((file) => file.side > 0)
    .sort((a, b) => a.side - b.side);
  const wanted =
    side && side > 0 ? Math.round(side * plateContentRatio * device.pixelRatio()) : Infinity;
  const best = sized.find((file) => file.side >= wanted) ?? sized.at(-1) ?? raster[0];
  return best?.url ?? filesOf(silhouette?.files?.thumbnail)[0]?.url ?? null;
}

/** The author, if the licence requires attribution. */
export function silhouetteCredit(silhouette: Silhouette | null | undefined): string | null {
  return silhouette?.requiresAttribution ? (silhouette.attribution ?? null) : null;
}

function filesOf(files: unknown): SilhouetteFile[] {
  if (!Array.isArray(files)) return [];
  return files.filter((file) => typeof file?.url === 'string' && file.url !== '');
}

/** The longer side, read from the end of `sizes` or else from the URL. 0 if unknown. */
function sideOf({ url, sizes }: SilhouetteFile): number {
  const text = typeof sizes === 'string' && sizes !== '' ? sizes : url;
  const [, width, height] = [...text.matchAll(/(\d+)x(\d+)/g)].at(-1) ?? [];
  const side = Math.max(Number(width), Number(height));
  return Number.isFinite(side) ? side : 0;
}
