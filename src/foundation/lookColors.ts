import { badgeSet, hudLevel, levelSquare, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

/** The starter look, used wherever the server's colours are missing or malformed. */
const deviceLookStarter = {
  face: colors.surface,
  disc: colors.surfaceHigh,
  stickerInk: colors.plateKnockout,
  ink: colors.text,
};
const deviceSeamStops = { maxStops: 4, maxRepeat: 8 };
export const deviceSeam = { height: 3 };
export const devicePreview = { hintHoldMs: 4000, swapMs: 180 };
/**
 * Sizes on a full-size level square. `inset` is the distance from its top right corner to the
 * sticker's centre.
 */
export const deviceSticker = { size: 24, edge: 2, glyph: 14, rotateDeg: -6, inset: 6 };

const miniSticker = { stickerEdge: deviceSticker.edge, stickerRotateDeg: deviceSticker.rotateDeg };

/** Level squares that show a look without a level. */
export const lookSquareMini = {
  entry: {
    side: badgeSet.event.box,
    ring: 3,
    radius: radius.sm,
    sticker: 16,
    stickerGlyph: 10,
    stickerInset: 4,
    ...miniSticker,
  },
  plate: {
    side: hudLevel.disc,
    ring: 2,
    radius: radius.sm,
    sticker: 12,
    stickerGlyph: 8,
    stickerInset: 3,
    ...miniSticker,
  },
  pair: {
    side: levelSquare.side,
    ring: levelSquare.ring,
    radius: radius.hud,
    sticker: deviceSticker.size,
    stickerGlyph: deviceSticker.glyph,
    stickerInset: deviceSticker.inset,
    ...miniSticker,
  },
};
/** Opacity of the unlit part of tracks in a look's ink colour. */
export const lookInk = { trackOpacity: 0.25 };
export const lookTile = { ring: 3, check: 20, checkIcon: 14, newTagHeight: 20 };

export type DeviceLookColors = {
  body: {
    face: string;
    disc: string;
    seamStops: string[] | null;
    seamRepeat: number;
    ink: string;
  };
  frame: { rim: string };
  sticker: { fill: string; ink: string; glyph: string } | null;
};

export type DeviceBody = { disc: string; ink: string };

type WornPart = { tokens?: object | null } | null;
/** A look as the server sends it, not validated yet. */
type WornLook = { body?: WornPart; frame?: WornPart; sticker?: WornPart };

function colorOf(value: unknown): string | null {
  return typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value) ? value : null;
}

function glyphOf(value: unknown): string | null {
  return typeof value === 'string' && /^(ion|mci|phylopic):\S+$/.test(value) ? value : null;
}

function seamStopsOf(tokens: Record<string, unknown>): string[] | null {
  const list = Array.isArray(tokens.seamStops) ? tokens.seamStops.map(colorOf) : [];
  const stops = list.filter((stop) => stop !== null);
  const usable =
    stops.length === list.length && stops.length >= 2 && stops.length <= deviceSeamStops.maxStops;
  if (usable) return stops;
  const single = colorOf(tokens.seam);
  return single ? [single] : null;
}

function seamRepeatOf(value: unknown): number {
  return Number.isInteger(value) && Number(value) >= 1 && Number(value) <= deviceSeamStops.maxRepeat
    ? Number(value)
    : 1;
}

const tokensOf = (part: WornPart | undefined) => (part?.tokens ?? {}) as Record<string, unknown>;

/** Returns a complete set of valid colours for any look from the server, or for none. */
export function deviceLookColors(look: WornLook | null | undefined): DeviceLookColors {
  const body = tokensOf(look?.body);
  const sticker = tokensOf(look?.sticker);
  const sentFace = colorOf(body.face);
  const face = sentFace ?? deviceLookStarter.face;
  const fill = colorOf(sticker.fill);
  const glyph = glyphOf(sticker.glyph);
  return {
    body: {
      face,
      disc: colorOf(body.disc) ?? sentFace ?? deviceLookStarter.disc,
      seamStops: seamStopsOf(body),
      seamRepeat: seamRepeatOf(body.seamRepeat),
      ink: colorOf(body.ink) ?? deviceLookStarter.ink,
    },
    frame: { rim: colorOf(tokensOf(look?.frame).rim) ?? face },
    sticker:
      fill && glyph
        ? { fill, ink: colorOf(sticker.ink) ?? deviceLookStarter.stickerInk, glyph }
        : null,
  };
}

/** The colours of the level disc and its number. */
export function deviceBodyOf(
  scanner: { deviceLook?: WornLook | null } | null | undefined,
): DeviceBody {
  const { disc, ink } = deviceLookColors(scanner?.deviceLook).body;
  return { disc, ink };
}
