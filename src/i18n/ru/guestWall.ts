/**
 * Russian texts that lead a guest with a full starter kit to login.
 */
export const guestWall = {
  slotA11y: 'Набор новичка собран. Дальше: войти',
  hud: { next: 'Дальше: войти' },
};
