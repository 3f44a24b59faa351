/**
 * Russian names for the six groups of organisms that `part` also uses as keys.
 */
export const partGroup = {
  vertebrate: 'Позвоночное',
  trilobite: 'Трилобит',
  cephalopod: 'Головоногий моллюск',
  shell: 'Раковинное животное',
  plant: 'Растение',
  generic: 'Организм',
};
