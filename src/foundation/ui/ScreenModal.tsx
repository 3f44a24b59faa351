import { type ComponentProps, type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { colors } from '@/tokens/palette';
import { ErrorBoundary } from './ErrorBoundary';
import { ErrorFallback } from './ErrorFallback';
import { FocusScope } from './FocusScope';
import { ModalCount, TabsInFront } from './modalCount';
import { OverlayHost } from './ScreenOverlay';
import { ToastLayer } from './ToastLayer';
import { useDismissOnNavigate } from './useDismissOnNavigate';

type ScreenModalProps = {
  visible: boolean;
  /** The modal's name in a browser. On phones, screen readers start at the first `Heading`. */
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
  useDismissOnNavigate(visible, onMakeWay);
  const count = useContext(ModalCount);
  useLayoutEffect(() => {
    if (!visible) return;
    count(1);
    return () => count(-1);
  }, [visible, count]);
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
        <FocusScope shown={shown}>
          <ErrorBoundary fallback={(retry) => <LostWindow onRetry={retry} onLeave={onBack} />}>
            <OverlayHost>{children}</OverlayHost>
          </ErrorBoundary>
          <ModalToasts />
        </FocusScope>
      )}
    </Modal>
  );
}

/**
 * When a screen opens above the tabs, Android hides their modals. One that opens after that, for
 * example with a late response, is above the screen.
 */
function ModalToasts() {
  const tabsInFront = useContext(TabsInFront);
  const [isAboveScreen] = useState(!tabsInFront);
  return (tabsInFront || isAboveScreen) && <ToastLayer />;
}

const LostWindow = (props: ComponentProps<typeof ErrorFallback>) => (
  <View style={styles.ground}>
    <ErrorFallback {...props} />
  </View>
);

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });
