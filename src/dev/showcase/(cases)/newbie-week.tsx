import { useLocalSearchParams } from 'expo-router';
import { NewbieWeekCase } from '../../showcases/firstDaysCases';

export default function NewbieWeekRoute() {
  const { newbieCase = '' } = useLocalSearchParams<{ newbieCase?: string }>();
  return <NewbieWeekCase key={newbieCase} name={newbieCase} />;
}
