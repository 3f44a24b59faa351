import { DevSharePreview } from '../../showcases/DevSharePreview';
import { useDevShareParams } from '../../showcases/useDevShareParams';

export default function SharePreviewRoute() {
  const { shareCase, era, png } = useDevShareParams();
  return <DevSharePreview caseId={shareCase} era={era} png={png === '1'} />;
}
