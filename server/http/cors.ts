/** Any origin is safe: access needs a token in a header, and there are no cookies. */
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
