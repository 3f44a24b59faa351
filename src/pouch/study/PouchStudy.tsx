import { StudyScreen } from './StudyScreen';
import { usePouchStudySource } from './usePouchStudySource';

type Props = { cardId: string; from: 'card' | 'pouch' };

/** Studies what the player's own pouch holds. */
export const PouchStudy = (props: Props) => (
  <StudyScreen {...props} source={usePouchStudySource()} />
);
