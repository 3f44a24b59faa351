import { useLocalSearchParams } from 'expo-router';
import { Case } from '../../Case';
import { GiftToastCase } from '../../showcases/GiftToastCase';

export default function GiftToastRoute() {
  const { toastCase = '' } = useLocalSearchParams<{ toastCase?: string }>();
  return (
    <Case key={toastCase}>
      <GiftToastCase name={toastCase} />
    </Case>
  );
}
