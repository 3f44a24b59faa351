import { useLocalSearchParams } from 'expo-router';
import { Case } from '../../Case';
import { DevDrumScene } from '../../showcases/DevDrumScene';

type Params = { drumCase?: string; auto?: string; chargeCase?: string };

export default function DevDrumRoute() {
  const { drumCase, auto, chargeCase } = useLocalSearchParams<Params>();
  return (
    <Case key={`${drumCase} ${chargeCase} ${auto}`}>
      <DevDrumScene caseId={drumCase} auto={auto} chargeCase={chargeCase} />
    </Case>
  );
}
