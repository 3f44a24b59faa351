/** Query keys of gifts and friends. A key also matches all longer keys that start with it. */
const GIFTS_QUERY_KEY = ['gifts'] as const;
export const STACK_KEY = [...GIFTS_QUERY_KEY, 'stack'] as const;
export const MY_GIFTS_KEY = [...GIFTS_QUERY_KEY, 'mine'] as const;
export const PREVIEW_KEY = [...GIFTS_QUERY_KEY, 'preview'] as const;
export const INCOMING_PREVIEW_KEY = [...PREVIEW_KEY, 'in'] as const;
export const FRIENDS_KEY = [...GIFTS_QUERY_KEY, 'friends'] as const;
export const FRIEND_KEY = [...GIFTS_QUERY_KEY, 'friend'] as const;

/** Query keys of trades. A key also matches all longer keys that start with it. */
const TRADES_QUERY_KEY = ['trades'] as const;
export const TRADES_SCREEN_KEY = [...TRADES_QUERY_KEY, 'screen'] as const;
export const TRADE_SHELF_KEY = [...TRADES_QUERY_KEY, 'shelf'] as const;
export const TRADE_OFFER_KEY = [...TRADES_QUERY_KEY, 'offer'] as const;
export const TRADE_INCOMING_KEY = [...TRADES_QUERY_KEY, 'incoming'] as const;
