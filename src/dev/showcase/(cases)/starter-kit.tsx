import { useLocalSearchParams } from 'expo-router';
import { KitDoneCase } from '../../showcases/firstDaysCases';

export default function StarterKitRoute() {
  const { dev = '' } = useLocalSearchParams<{ dev?: string }>();
  return <KitDoneCase key={dev} name={dev} />;
}
