import type { Russian } from '../russian';

export const en = {
  sites_one: 'Rarely found: palaeontologists know {{count}} site worldwide',
  sites_other: 'Rarely found: palaeontologists know {{count}} sites worldwide',
  oneFind: 'Rarely found: palaeontologists know one site worldwide — {{place}}',
  oneRecon: 'Rarely found: palaeontologists know one site worldwide',
  a11y: 'Rarely found',
};

export const ru: Russian<typeof en> = {
  sites_one: 'Редко находят: палеонтологам известно {{count}} место в мире',
  sites_few: 'Редко находят: палеонтологам известны {{count}} места в мире',
  sites_many: 'Редко находят: палеонтологам известно {{count}} мест в мире',
  sites_other: 'Редко находят: палеонтологам известно {{count}} места в мире',
  oneFind: 'Редко находят: палеонтологам известно одно место в мире — {{place}}',
  oneRecon: 'Редко находят: палеонтологам известно одно место в мире',
  a11y: 'Редко находят',
};
