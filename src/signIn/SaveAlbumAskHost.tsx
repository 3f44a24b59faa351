import { useTranslation } from 'react-i18next';
import { declineSoftAsk } from '@/asks/askOutcomeActions';
import { useSoftAskStore } from '@/asks/softAskStore';
import { soundUiTick } from '@/foundation/sounds';
import { useSession } from '@/session/sessionStore';
import { SaveAlbumSheet } from './SaveAlbumSheet';

/** Shows the server's suggestion to sign in over the map, except during a scan. */
export function SaveAlbumAskHost({ suppressed }: { suppressed: boolean }) {
  const { t } = useTranslation();
  const asked = useSoftAskStore((asks) => asks.current?.kind === 'signin');
  const hasAccount = useSession((session) => session.accountKind === 'account');
  if (suppressed) return null;
  return (
    <SaveAlbumSheet
      title={t('softAsk.signin.title')}
      visible={asked && !hasAccount}
      logName="save-album"
      onDismiss={() => {
        soundUiTick();
        declineSoftAsk();
      }}
    />
  );
}
