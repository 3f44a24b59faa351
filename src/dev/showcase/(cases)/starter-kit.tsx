import { useLocalSearchParams } from 'expo-router';
import { KitDoneCase } from '../../showcases/firstDaysCases';

export default function StarterKitRoute() {
  const { dev = '', newbieCase } = useLocalSearchParams<{ dev?: string; newbieCase?: string }>();
  return <KitDoneCase key={`${dev} ${newbieCase}`} name={dev} newbieCase={newbieCase} />;
}
