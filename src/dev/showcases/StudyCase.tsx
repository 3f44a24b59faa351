import { useEffect, useState } from 'react';
import { StudyScreen } from '@/pouch/study/StudyScreen';
import { Case } from '../Case';
import { devStudyCase } from '../cases/studyCases';

type Props = { name: string | undefined; isStudied: boolean };

/** `isStudied` removes the crust without a touch. */
export const StudyCase = (props: Props) => (
  <Case>
    <Study {...props} />
  </Case>
);

function Study({ name, isStudied }: Props) {
  const [{ cardId, source }] = useState(() => devStudyCase(name));
  useEffect(() => {
    if (isStudied && typeof document !== 'undefined') {
      document.querySelector<HTMLElement>('[role="button"]')?.click();
    }
  }, [isStudied]);
  return <StudyScreen cardId={cardId} from="pouch" source={source} />;
}
