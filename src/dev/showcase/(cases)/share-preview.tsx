import { useLocalSearchParams } from 'expo-router';
import { DevSharePreview } from '../../showcases/DevSharePreview';

type Params = { shareCase?: string; era?: string; png?: string };

export default function SharePreviewRoute() {
  const { shareCase, era, png } = useLocalSearchParams<Params>();
  return <DevSharePreview caseId={shareCase} era={era} png={png === '1'} />;
}
