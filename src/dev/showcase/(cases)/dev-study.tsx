import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StudyScreen } from '@/pouch/study/StudyScreen';
import { Case } from '../../Case';
import { devStudyCase } from '../../cases/studyCases';

export default function DevStudyRoute() {
  const { studyCase } = useLocalSearchParams<{ studyCase?: string }>();
  return (
    <Case key={studyCase}>
      <Study name={studyCase} />
    </Case>
  );
}

function Study({ name }: { name?: string }) {
  const [{ cardId, source }] = useState(() => devStudyCase(name));
  return <StudyScreen cardId={cardId} from="pouch" source={source} />;
}
