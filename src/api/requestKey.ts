const letters = '0123456789abcdefghijklmnopqrstuvwxyz';
const length = 14;

/**
 * Names one thing that the player spends or asks for, so that the server does it once however often it is sent.
 * Unique, not secret.
 */
export function newRequestKey(what: string): string {
  const letter = () => letters[Math.floor(Math.random() * letters.length)];
  return `${what}-${Date.now().toString(36)}-${Array.from({ length }, letter).join('')}`;
}
