/**
 * Prompts a player who has finished the starter kit to sign in, once for screen readers and once
 * in short form.
 */
export const guestWall = {
  slotA11y: 'Starter kit done. Next: sign in',
  hud: { next: 'Next: sign in' },
};
