export type LookPlace = 'body' | 'frame' | 'sticker';

/** Colours are "#" and six hex digits. Any token may be missing. */
export type LookTokens = {
  // Body
  face?: string;
  disc?: string;
  /** 2 to 4 colours, repeated 1 to 8 times. */
  seamStops?: string[];
  seam?: string;
  seamRepeat?: number;
  /** Body and sticker. */
  ink?: string;
  // Frame
  rim?: string;
  // Sticker
  fill?: string;
  /** "ion:" or "mci:" and the icon's name. */
  glyph?: string;
};

export type LookCondition =
  | { kind: 'starter' | 'inviteFriend' | 'inviteHost' }
  | { kind: 'level'; level: number }
  /** 1 to 12. */
  | { kind: 'season'; month: number }
  | { kind: 'gift'; giftId: string }
  | { kind: 'badge'; badgeId: string }
  | { kind: 'event'; eventId: string };

export type WornLook = { id: string; name: string; tokens: LookTokens };

export type Look = WornLook & {
  place: LookPlace;
  isNew: boolean;
  owned: boolean;
  worn: boolean;
  condition: LookCondition;
};

/** The looks worn on the scanner. */
export type DeviceLook = {
  body: WornLook;
  frame: WornLook;
  sticker: WornLook | null;
  /** The player has looks not yet seen. */
  hasNew: boolean;
};

export type LooksAnswer = {
  looks: Look[];
  deviceLook: DeviceLook;
  nextLevelLook?: { level: number } & Partial<Look>;
};
