import type { Russian } from '../russian';

export const en = {
  vertebrate: 'Vertebrate',
  trilobite: 'Trilobite',
  cephalopod: 'Cephalopod',
  shell: 'Shelled animal',
  plant: 'Plant',
  generic: 'Organism',
};

export const ru: Russian<typeof en> = {
  vertebrate: 'Позвоночное',
  trilobite: 'Трилобит',
  cephalopod: 'Головоногий моллюск',
  shell: 'Раковинное животное',
  plant: 'Растение',
  generic: 'Организм',
};
