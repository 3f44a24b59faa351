import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ShareCaptureHost } from '@/share/ShareCaptureHost';
import { ShareComposition } from '@/share/ShareComposition';
import { requestShareCapture } from '@/share/shareCaptureStore';
import type { ShareCompositionProps } from '@/share/shareCompositionProps';
import { eventScreen } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { share } from '@/tokens/share';
import { devShareCase } from '../cases/shareCases';

type Props = { caseId?: string; era?: string; png?: boolean };

const { canvas } = share.poster;

/** The image to share, rendered as views, or with `png` captured as when it is sent. */
export function DevSharePreview({ caseId, era, png = false }: Props) {
  const { t, i18n } = useTranslation();
  const { language } = i18n;
  const isBusy = caseId === 'busy';
  const poster = useMemo(
    () => (isBusy ? null : devShareCase(caseId, t, language, era)),
    [isBusy, caseId, t, language, era],
  );
  if (!poster) return <ShareKeys />;
  return png ? <Captured poster={poster} /> : <Drawn poster={poster} />;
}

/** Scales its content to the window's width. */
function Frame({ children }: { children: (scale: number) => ReactNode }) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const scale = width / canvas.width;
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={{ width, height: canvas.height * scale, overflow: 'hidden' }}>
        {children(scale)}
      </View>
    </View>
  );
}

const Drawn = ({ poster }: { poster: ShareCompositionProps }) => (
  <Frame>
    {(scale) => (
      <View style={[canvas, { transformOrigin: 'top left', transform: [{ scale }] }]}>
        <ShareComposition {...poster} />
      </View>
    )}
  </Frame>
);

const settleMs = 400;
const timeoutMs = 4000;

function Captured({ poster }: { poster: ShareCompositionProps }) {
  const [uri, setUri] = useState<string | null>(null);
  useEffect(() => {
    let isNewest = true;
    requestShareCapture(poster, settleMs, timeoutMs).then(
      (taken) => {
        if (isNewest) setUri(taken);
      },
      (error: unknown) => console.warn('[share-preview] capture failed', error),
    );
    return () => {
      isNewest = false;
    };
  }, [poster]);
  return (
    <>
      <Frame>
        {() => uri && <Image source={{ uri }} style={styles.picture} resizeMode="contain" />}
      </Frame>
      <ShareCaptureHost />
    </>
  );
}

function ShareKeys() {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const half = (width - 2 * eventScreen.gutter - eventScreen.keysGap) / 2;
  const key = {
    variant: 'secondary',
    label: t('celebrate.find.share'),
    icon: 'share-social-outline',
    style: { width: half },
    onPress: () => {},
  } as const;
  return (
    <View style={[styles.page, styles.keys, { paddingTop: top + eventScreen.top }]}>
      <KeyButton {...key} />
      <KeyButton {...key} busy accessibilityLabel={t('share.button.preparing')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.bg },
  picture: { flex: 1 },
  keys: { paddingHorizontal: eventScreen.gutter, gap: eventScreen.keysGap },
});
