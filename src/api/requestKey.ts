const letters = '0123456789abcdefghijklmnopqrstuvwxyz';
const length = 14;

/**
 * Creates an idempotency key. The server carries out a request once per key, however often it is
 * sent. The key is unique, but not secret.
 */
export function createIdempotencyKey(what: string): string {
  const letter = () => letters[Math.floor(Math.random() * letters.length)];
  return `${what}-${Date.now().toString(36)}-${Array.from({ length }, letter).join('')}`;
}
