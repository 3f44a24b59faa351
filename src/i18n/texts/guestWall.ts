import type { Russian } from '../russian';

export const en = {
  slotA11y: 'Starter kit done. Next: sign in',
  hud: { next: 'Next: sign in' },
};

export const ru: Russian<typeof en> = {
  slotA11y: 'Набор новичка собран. Дальше: войти',
  hud: { next: 'Дальше: войти' },
};
