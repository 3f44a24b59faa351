export const part = {
  vertebrate: {
    skull: 'Skull',
    jaw: 'Jaw',
    vertebra: 'Vertebra',
    rib: 'Rib',
    femur: 'Femur',
    tibia: 'Tibia',
    scapula: 'Scapula',
    pelvis: 'Pelvis',
    tooth: 'Tooth',
    claw: 'Claw',
  },
  trilobite: {
    cephalon: 'Cephalon',
    thorax: 'Thorax',
    pygidium: 'Pygidium',
  },
  cephalopod: {
    whorl: 'Whorl',
    aperture: 'Aperture',
    septum: 'Septum',
    bodyChamber: 'Body chamber',
  },
  shell: {
    valve: 'Valve',
    umbo: 'Umbo',
    aperture: 'Aperture',
    sculpture: 'Shell sculpture',
  },
  plant: {
    leafImpression: 'Leaf impression',
    stemFragment: 'Stem fragment',
    spore: 'Spore',
    seed: 'Seed',
  },
  generic: {
    fragment: 'Fragment',
    impression: 'Impression',
    mineralizedTrace: 'Mineralised trace',
  },
  event: {
    label: 'Read',
    progress: '{{resolved}} of {{required}} parts read',
    missing: 'Missing: {{part}}',
    pending: 'not read yet',
    complete: 'All parts read.',
  },
};
