export const BADGES_QUERY_KEY = ['badges'] as const;
