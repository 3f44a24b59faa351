import { type ComponentProps, type ReactNode, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { colors } from '@/tokens/palette';
import { Boundary } from './Boundary';
import { Fault } from './Fault';
import { LayerPlace } from './OverScreen';
import { TitleFocus } from './TitleFocus';
import { ToastLayer } from './ToastLayer';
import { useMakesWay } from './useMakesWay';

type ScreenModalProps = {
  visible: boolean;
  /** What the window is about, for a screen reader. Its first `Heading` has the focus. */
  title: string;
  /** The back key, or Escape. */
  onBack: () => void;
  /** Makes way for what a message or a link leads to; null for what stays in front. As the back key by default. */
  onMakeWay?: (() => void) | null;
  /** The window is on the screen. */
  onShow?: () => void;
  children: ReactNode;
};

/** A transparent window over the whole screen, system bars included. Toasts show in it too. */
export function ScreenModal(props: ScreenModalProps) {
  const { visible, title, onBack, onMakeWay = onBack, onShow, children } = props;
  const [shown, setShown] = useState(false);
  useMakesWay(visible, onMakeWay);
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      aria-label={title}
      onRequestClose={onBack}
      onShow={() => {
        setShown(true);
        onShow?.();
      }}
    >
      {visible && (
        <TitleFocus shown={shown}>
          <Boundary fallback={(again) => <LostWindow onRetry={again} onLeave={onBack} />}>
            <LayerPlace>{children}</LayerPlace>
          </Boundary>
          <ToastLayer />
        </TitleFocus>
      )}
    </Modal>
  );
}

const LostWindow = (props: ComponentProps<typeof Fault>) => (
  <View style={styles.ground}>
    <Fault {...props} />
  </View>
);

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });
