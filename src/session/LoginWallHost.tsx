import { useTranslation } from 'react-i18next';
import { soundUiTick } from '@/foundation/sounds';
import { dismissNeedSheet } from '@/guidance/askOutcomes';
import { SaveAlbumSheet } from '@/guidance/SaveAlbumSheet';
import { useLoginWall } from './loginWall';

/** Asks a guest to sign in when an action needs an account. */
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
