/** Sign-in travels in a header and never in a cookie, so any page may ask: it needs the token. */
export const corsHeaders: Record<string, string> = {
  'access-control-allow-origin': '*',
  'access-control-expose-headers': 'x-access-token, x-access-token-expires-in, retry-after, date',
};

export const preflightHeaders: Record<string, string> = {
  ...corsHeaders,
  'access-control-allow-methods': 'GET, POST, PUT, DELETE',
  'access-control-allow-headers':
    'accept, accept-language, authorization, cache-control, content-type, x-device-key, x-notif-permission, x-timezone, x-relaxed-range',
  'access-control-max-age': '86400',
};
