import { useTranslation } from 'react-i18next';
import { dismissNeedSheet } from '@/asks/askOutcomeActions';
import { soundUiTick } from '@/foundation/sounds';
import { useLoginWall } from '@/session/loginWall';
import { SaveAlbumSheet } from './SaveAlbumSheet';

/** Asks a guest to sign in when an action requires an account. */
export function LoginWallHost() {
  const { t } = useTranslation();
  const open = useLoginWall((wall) => wall.phase === 'open');
  return (
    <SaveAlbumSheet
      title={t('softAsk.signin.needTitle')}
      visible={open}
      logName="login-need"
      onDismiss={() => {
        soundUiTick();
        dismissNeedSheet();
      }}
    />
  );
}
