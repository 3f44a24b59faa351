import { useLocalSearchParams } from 'expo-router';
import { WalkSummaryCase } from '../../showcases/firstDaysCases';

export default function WalkSummaryRoute() {
  const { dev = '' } = useLocalSearchParams<{ dev?: string }>();
  return <WalkSummaryCase key={dev} name={dev} />;
}
