import { useLocalSearchParams } from 'expo-router';
import { Case } from '../../Case';
import { DevFindShowcase } from '../../showcases/DevFindShowcase';

export default function DevFindRoute() {
  const { findCase } = useLocalSearchParams<{ findCase?: string }>();
  return (
    <Case>
      <DevFindShowcase initialCase={findCase} />
    </Case>
  );
}
