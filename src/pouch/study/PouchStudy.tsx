import { StudyScreen } from './StudyScreen';
import { usePouchStudySource } from './usePouchStudySource';

type Props = { cardId: string; from: 'card' | 'pouch' };

/** Study screen for samples from the player's own pouch. */
export const PouchStudy = (props: Props) => (
  <StudyScreen {...props} source={usePouchStudySource()} />
);
