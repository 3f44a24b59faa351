/**
 * Supplies the texts for the list of creatures whose fragments are still incomplete. An empty list
 * and a failed load have separate texts, because the first explains how fragments are gathered and
 * the second asks for another try.
 */
export const assemblies = {
  title: 'Fragments',
  about: 'Fragments still missing. Look at points on the same rock.',
  entryCollection: 'Fragments',
  partsLabel: 'Fragments',
  onMap: 'Show on map',
  empty:
    'A creature comes together fragment by fragment — skull, femur, shell. One scan reads one fragment; the rest wait at nearby points on the same rock. Whatever is unfinished sits here.',
  loadError: "Couldn't load this list. Check your connection and try again.",
};
