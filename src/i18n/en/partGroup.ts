export const partGroup = {
  vertebrate: 'Vertebrate',
  trilobite: 'Trilobite',
  cephalopod: 'Cephalopod',
  shell: 'Shelled animal',
  plant: 'Plant',
  generic: 'Organism',
};
