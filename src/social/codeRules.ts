/** How a kind of code is written, and how it travels in links and in an installation's referrer. */
type CodeForm = {
  length: number;
  /** The path segment that the code follows in a link. */
  segment: string;
  /** The referrer parameter that holds the code, or a whole link. */
  parameter: string;
};

/** Whatever people and keyboards put between the letters of a code. */
const separators = /[\s\-\u2010-\u2014_.\u00b7]/g;

/** A "+" is a blank; text with a broken escape comes back untouched. */
export function safeDecode(text: string): string {
  try {
    return decodeURIComponent(text.replaceAll('+', ' '));
  } catch {
    return text;
  }
}

/** The first value of every parameter, in order, by its name in lower case. */
export function referrerParams(query: string): Map<string, string> {
  const params = new Map<string, string>();
  for (const pair of query.split('&')) {
    const [, name = '', value = ''] = /^([^=]+)=(.*)$/s.exec(pair) ?? [];
    const key = safeDecode(name).trim().toLowerCase();
    if (key && !params.has(key)) params.set(key, safeDecode(value).trim());
  }
  return params;
}

/** Stores hand the referrer over as it is, encoded once or encoded twice. */
function plainReferrer(text: string): string {
  let plain = text.trim();
  for (let round = 0; round < 2 && !plain.includes('=') && /%(25)*3d/i.test(plain); round += 1) {
    plain = safeDecode(plain);
  }
  return plain.replace(/^\?/, '');
}

/** Reads one kind of code. Anything that holds none gives null. */
export function codeRules({ length, segment, parameter }: CodeForm) {
  const normalize = (text: unknown): string | null => {
    if (typeof text !== 'string') return null;
    const code = text.replace(separators, '');
    return code.length === length && /^[a-z0-9]+$/i.test(code) ? code.toUpperCase() : null;
  };

  const fromUrl = (text: unknown): string | null => {
    if (typeof text !== 'string') return null;
    const address = text.trim();
    const place = address.replace(/^[a-z][a-z0-9+.-]*:\/\//i, '');
    // An app link may carry the segment where a web link has its host.
    const hasHost = place !== address && !place.toLowerCase().startsWith(`${segment}/`);
    const path = (hasHost ? place.replace(/^[^/?#]*/, '') : place).split(/[?#]/, 1)[0] ?? '';
    const parts = path.split('/').filter(Boolean);
    const at = parts.findIndex((part) => part.toLowerCase() === segment);
    return at < 0 ? null : normalize(safeDecode(parts[at + 1] ?? ''));
  };

  const fromReferrer = (text: unknown): string | null => {
    if (typeof text !== 'string') return null;
    const referrer = plainReferrer(text);
    const params = referrerParams(referrer);
    const named = params.get(parameter);
    if (named !== undefined) return normalize(named) ?? fromUrl(named);
    for (const value of [...params.values(), referrer]) {
      const code = fromUrl(value);
      if (code) return code;
    }
    return null;
  };

  /** In two halves, as it is read out; any other text stays as it is. */
  const format = (text: string): string => {
    const code = normalize(text);
    return code ? `${code.slice(0, length / 2)}-${code.slice(length / 2)}` : text;
  };

  return { normalize, format, fromUrl, fromReferrer };
}
