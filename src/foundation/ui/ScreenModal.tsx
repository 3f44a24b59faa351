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
  /** Announced by screen readers. The first `Heading` inside receives the focus. */
  title: string;
  /** Called for the back button or Escape. */
  onBack: () => void;
  /**
   * Closes the modal when a notification or link opens a screen; null keeps it open. By default
   * `onBack`.
   */
  onMakeWay?: (() => void) | null;
  onShow?: () => void;
  children: ReactNode;
};

/** A transparent full-screen modal that also covers the system bars. It shows toasts too. */
export function ScreenModal(props: ScreenModalProps) {
  const { visible, title, onBack, onMakeWay = onBack, onShow, children } = props;
  const [shown, setShown] = useState(false);
  if (shown && !visible) setShown(false);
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
