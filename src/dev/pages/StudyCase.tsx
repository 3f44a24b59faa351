import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StudyScreen } from '@/pouch/study/StudyScreen';
import { Case } from '../Case';
import { devStudyCase } from '../cases/studyCases';
import { usePressed } from '../usePressed';

type Props = { name: string | undefined; isStudied: boolean };

/** `isStudied` removes the crust without a touch. */
export const StudyCase = (props: Props) => (
  <Case>
    <Study {...props} />
  </Case>
);

function Study({ name, isStudied }: Props) {
  const [{ cardId, source }] = useState(() => devStudyCase(name));
  const { t } = useTranslation();
  usePressed(isStudied ? t('study.action') : null, false);
  return <StudyScreen cardId={cardId} from="pouch" source={source} />;
}
