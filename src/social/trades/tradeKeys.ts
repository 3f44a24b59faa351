/** Query keys of trades. A key also matches all longer keys that start with it. */
const TRADES_QUERY_KEY = ['trades'] as const;
export const TRADES_SCREEN_KEY = [...TRADES_QUERY_KEY, 'screen'] as const;
export const TRADE_SHELF_KEY = [...TRADES_QUERY_KEY, 'shelf'] as const;
export const TRADE_OFFER_KEY = [...TRADES_QUERY_KEY, 'offer'] as const;
export const TRADE_INCOMING_KEY = [...TRADES_QUERY_KEY, 'incoming'] as const;
