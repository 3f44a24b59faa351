import type { PartGroup } from '../../src/contract/card.ts';
import { seededRandom, shuffled } from './chance.ts';

const parts: Record<PartGroup, string> = {
  vertebrate: 'skull jaw vertebra rib femur tibia scapula pelvis tooth claw',
  trilobite: 'cephalon thorax pygidium',
  cephalopod: 'whorl aperture septum bodyChamber',
  shell: 'valve umbo aperture sculpture',
  plant: 'leafImpression stemFragment spore seed',
  generic: 'fragment impression mineralizedTrace',
};

const partsPerCreature = 4;

/** The parts that a rare creature is assembled from, in a fixed order per creature. */
export const partsOf = (taxonId: string, group: PartGroup): string[] =>
  shuffled(parts[group].split(' '), seededRandom('parts', taxonId))
    .slice(0, partsPerCreature)
    .map((part) => `part.${group}.${part}`);
