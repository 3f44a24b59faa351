import { router } from 'expo-router';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useWindowDimensions, View } from 'react-native';
import { FindFooter } from '@/find/reveal/FindFooter';
import { soundUiTick } from '@/foundation/sounds';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTextWidth } from '@/foundation/ui/useTextWidth';
import { useSharePoster } from '@/share/useSharePoster';
import { eventScreen, fit, keyCap, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { albumClosedKeyLabel, type GoOnLabel } from './albumClosedNext';

type Props = {
  label: GoOnLabel;
  albumKey: string;
  volume: number;
  /** Shared if no image can be created. */
  shareText: () => string;
};

/** The buttons of the celebration: find points, open the map, share. */
export function ClosedFooter({ label, albumKey, volume, shareText }: Props) {
  const { t } = useTranslation();
  const { busy, share } = useSharePoster();
  const left = useRef(false);
  const toMap = (params?: { terrainScanToken: string }) => {
    if (left.current) return;
    left.current = true;
    router.dismissTo({ pathname: '/', params });
  };
  useScreenBackKey(() => toMap());
  return (
    <View>
      <FittedLabel {...label}>
        {(primaryLabel) => (
          <FindFooter
            primaryLabel={primaryLabel}
            primaryIcon="play"
            onPrimary={() => {
              soundUiTick();
              toMap({ terrainScanToken: String(Date.now()) });
            }}
            toMapLabel={t('celebrate.toMap')}
            onClose={() => toMap()}
            shareLabel={t('celebrate.find.share')}
            onShare={() => share({ source: 'album', albumId: albumKey, volume }, shareText)}
            shareBusy={busy}
          />
        )}
      </FittedLabel>
    </View>
  );
}

type FittedProps = GoOnLabel & { children: (label: string) => React.ReactNode };

/** Measures the full label, and uses the short one if the full label would be too small to read. */
function FittedLabel({ full, short, children }: FittedProps) {
  const room = useWindowDimensions().width;
  const { width: measured, measure } = useTextWidth(
    full,
    scaleTextStyle(type.button, useFontScale()),
  );
  const budget = room - 2 * eventScreen.gutter - 2 * space.lg - keyCap.icon - space.sm;
  const { keyName: minScale } = fit.minScale;
  return (
    <>
      {short !== null && measure}
      {children(albumClosedKeyLabel({ full, short, measured, budget, minScale }))}
    </>
  );
}
