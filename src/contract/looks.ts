import {
  discriminatedUnion,
  flag,
  type Infer,
  id,
  listOf,
  name,
  nonEmptyText,
  number,
  object,
  oneOf,
  strictListOf,
  text,
} from './schema.ts';

export const lookPlace = oneOf('body', 'frame', 'sticker');
export type LookPlace = Infer<typeof lookPlace>;

/** Colours are "#" and six hex digits. Every token is optional. */
const lookTokens = object(() => ({
  // Body
  face: text.optional,
  disc: text.optional,
  /** 2 to 4 colours, repeated 1 to 8 times. */
  seamStops: strictListOf(text).optional,
  seam: text.optional,
  seamRepeat: number.optional,
  /** Body and sticker */
  ink: text.optional,
  // Frame
  rim: text.optional,
  // Sticker
  fill: text.optional,
  /** "ion:" or "mci:" and the icon's name. */
  glyph: text.optional,
}));
export type LookTokens = Infer<typeof lookTokens>;

const lookCondition = discriminatedUnion('kind', () => ({
  starter: {},
  inviteFriend: {},
  inviteHost: {},
  level: { level: number.required },
  /** 1 to 12. */
  season: { month: number.required },
  gift: { giftId: nonEmptyText.required },
  badge: { badgeId: nonEmptyText.required },
  event: { eventId: text },
  /** An unlock condition that this version does not know. */
  other: {},
}));
export type LookCondition = Infer<typeof lookCondition>;

const wornLook = object(() => ({ id: id.default(''), name, tokens: lookTokens }));
export type WornLook = Infer<typeof wornLook>;

export const look = object(() => ({
  ...wornLook.fields,
  id: id.required,
  /** Looks for an unknown place cannot be worn in this version. */
  place: lookPlace.required,
  isNew: flag,
  owned: flag,
  worn: flag,
  condition: lookCondition.default({ kind: 'other' }),
}));
export type Look = Infer<typeof look>;

const starter: WornLook = { id: '', name: '—', tokens: {} };

/** The looks that the scanner wears. The starter looks have no tokens. */
export const deviceLook = object(() => ({
  body: wornLook.default(starter),
  frame: wornLook.default(starter),
  sticker: wornLook.orNull,
  /** The player has looks that they have not seen yet. */
  hasNew: flag,
}));
export type DeviceLook = Infer<typeof deviceLook>;

export const looksAnswer = object(() => ({
  looks: listOf(look),
  deviceLook,
  nextLevelLook: object({ level: number.required, id: id.optional, name: text.optional }).optional,
}));
export type LooksAnswer = Infer<typeof looksAnswer>;
