import { type ReactNode, useState } from 'react';
import { Modal } from 'react-native';
import { LayerPlace } from './OverScreen';
import { TitleFocus } from './TitleFocus';
import { ToastLayer } from './ToastLayer';

type ScreenModalProps = {
  visible: boolean;
  /** What the window is about, for a screen reader. Its first `Heading` has the focus. */
  title: string;
  /** The back key, or Escape. */
  onBack: () => void;
  /** The window is on the screen. */
  onShow?: () => void;
  children: ReactNode;
};

/** A transparent window over the whole screen, system bars included. Toasts show in it too. */
export function ScreenModal({ visible, title, onBack, onShow, children }: ScreenModalProps) {
  const [shown, setShown] = useState(false);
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
          <LayerPlace>{children}</LayerPlace>
          <ToastLayer />
        </TitleFocus>
      )}
    </Modal>
  );
}
