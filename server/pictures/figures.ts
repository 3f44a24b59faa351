import { ownFigures } from './ownFigures.ts';

/** The pictures of creatures: what each shows, and where it comes from. */
export type Figure = {
  /** The group or genus that the picture is of. */
  shows: string;
  /** Its name in the icon set, or an outline drawn for this game. */
  icon?: string;
  path?: string;
};

const icon = (shows: string, name: string): Figure => ({ shows, icon: name });

export const figures: Record<string, Figure> = {
  ...ownFigures,
  ammonite: icon('Ammonoidea', 'ammonite'),
  ant: icon('Formicidae', 'ant'),
  archaeopteryx: icon('Archaeopteryx', 'archaeopteryx-fossil'),
  armadillo: icon('Cingulata', 'armadillo'),
  bat: icon('Chiroptera', 'bat'),
  bear: icon('Ursus', 'polar-bear'),
  bird: icon('Aves', 'seagull'),
  bison: icon('Bison', 'bison'),
  centipede: icon('Myriapoda', 'centipede'),
  coral: icon('Anthozoa', 'coral'),
  crab: icon('Brachyura', 'crab'),
  crocodile: icon('Crocodylia', 'croc-jaws'),
  deer: icon('Cervidae', 'deer'),
  dolphin: icon('Odontoceti', 'dolphin'),
  dragonfly: icon('Odonata', 'dragonfly'),
  eel: icon('Chordata', 'eel'),
  fern: icon('Polypodiopsida', 'fern'),
  fish: icon('Actinopterygii', 'salmon'),
  frog: icon('Anura', 'frog'),
  ginkgo: icon('Ginkgo', 'ginkgo-leaf'),
  groundBird: icon('Aves', 'ostrich'),
  hornedDinosaur: icon('Triceratops', 'triceratops-head'),
  horse: icon('Equus', 'horse-head'),
  lion: icon('Panthera', 'lion'),
  lizard: icon('Reptilia', 'gecko'),
  mammoth: icon('Mammuthus', 'mammoth'),
  monkey: icon('Primates', 'monkey'),
  ornithopod: icon('Parasaurolophus', 'parasaurolophus'),
  oyster: icon('Ostreida', 'oyster'),
  palm: icon('Arecaceae', 'palm-tree'),
  pangolin: icon('Pholidota', 'pangolin'),
  pine: icon('Pinopsida', 'pine-tree'),
  plesiosaur: icon('Plesiosaurus', 'plesiosaurus'),
  pterosaur: icon('Pterodactylus', 'pterodactylus'),
  raptor: icon('Velociraptor', 'velociraptor'),
  ray: icon('Myliobatidae', 'manta-ray'),
  rhinoceros: icon('Rhinocerotidae', 'rhinoceros-horn'),
  sabretooth: icon('Smilodon', 'saber-toothed-cat-head'),
  sauropod: icon('Diplodocus', 'diplodocus'),
  scallop: icon('Bivalvia', 'scallop'),
  seaTurtle: icon('Cheloniidae', 'sea-turtle'),
  shrimp: icon('Decapoda', 'shrimp'),
  sloth: icon('Pilosa', 'sloth'),
  smallMammal: icon('Mammalia', 'rat'),
  starfish: icon('Asteroidea', 'sea-star'),
  theropod: icon('Theropoda', 'velociraptor'),
  towerSnail: icon('Gastropoda', 'spiral-shell'),
  trilobite: icon('Trilobita', 'trilobite'),
  tyrannosaur: icon('Tyrannosaurus', 'dinosaur-rex'),
  urchin: icon('Echinoidea', 'sea-urchin'),
};
