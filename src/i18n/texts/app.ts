import type { Russian } from '../russian';

export const en = {
  tagline: 'Walks with a field scanner through the layers of the earth',
};

export const ru: Russian<typeof en> = {
  tagline: 'Прогулки с полевым сканером по слоям земли',
};
