import {
  flag,
  id,
  listOf,
  name,
  number,
  oneBy,
  oneOf,
  type Read,
  record,
  text,
  word,
} from './reading.ts';

export const lookPlace = oneOf('body', 'frame', 'sticker');
export type LookPlace = Read<typeof lookPlace>;

/** Colours are "#" and six hex digits. Every token is optional. */
const lookTokens = record(() => ({
  // Body
  face: text.optional,
  disc: text.optional,
  /** 2 to 4 colours, repeated 1 to 8 times. */
  seamStops: listOf(text).optional,
  seam: text.optional,
  seamRepeat: number.optional,
  /** Body and sticker */
  ink: text.optional,
  // Frame
  rim: text.optional,
  // "ion:" or "mci:", followed by the icon's name.
  fill: text.optional,
  /** "ion:" or "mci:" and the icon's name. */
  glyph: text.optional,
}));
export type LookTokens = Read<typeof lookTokens>;

const lookCondition = oneBy('kind', () => ({
  starter: {},
  inviteFriend: {},
  inviteHost: {},
  level: { level: number.needed },
  /** 1 to 12. */
  season: { month: number.needed },
  gift: { giftId: word.needed },
  badge: { badgeId: word.needed },
  event: { eventId: text },
  /** An unlock condition that this version does not know. */
  other: {},
}));
export type LookCondition = Read<typeof lookCondition>;

const wornLook = record(() => ({ id: id.or(''), name, tokens: lookTokens }));
export type WornLook = Read<typeof wornLook>;

export const look = record(() => ({
  ...wornLook.fields,
  id: id.needed,
  /** Looks for an unknown place cannot be worn in this version. */
  place: lookPlace.needed,
  isNew: flag,
  owned: flag,
  worn: flag,
  condition: lookCondition.or({ kind: 'other' }),
}));
export type Look = Read<typeof look>;

const starter: WornLook = { id: '', name: '—', tokens: {} };

/** The looks that the scanner wears. The starter looks have no tokens. */
export const deviceLook = record(() => ({
  body: wornLook.or(starter),
  frame: wornLook.or(starter),
  sticker: wornLook.orNull,
  /** The player has looks that they have not seen yet. */
  hasNew: flag,
}));
export type DeviceLook = Read<typeof deviceLook>;

export const looksAnswer = record(() => ({
  looks: listOf(look),
  deviceLook,
  nextLevelLook: record({ level: number.needed, id: id.optional, name: text.optional }).optional,
}));
export type LooksAnswer = Read<typeof looksAnswer>;
