import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { ToastLayer } from './ToastLayer';

type ScreenModalProps = {
  visible: boolean;
  /** The back key, or Escape. */
  onBack: () => void;
  /** The window is on the screen. */
  onShow?: () => void;
  /** Spoken when the window opens. */
  label?: string;
  children: ReactNode;
};

/** A transparent window over the whole screen, system bars included. Toasts show in it too. */
export function ScreenModal({ visible, onBack, onShow, label, children }: ScreenModalProps) {
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      aria-label={label}
      onRequestClose={onBack}
      onShow={onShow}
    >
      {children}
      {visible && <ToastLayer />}
    </Modal>
  );
}
