import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { ToastLayer } from './ToastLayer';
import { useModalBack } from './useModalBack';

type ScreenModalProps = {
  visible: boolean;
  /** The back key, or Escape. */
  onBack: () => void;
  /** Spoken when the window opens. */
  label?: string;
  children: ReactNode;
};

/** A transparent window over the whole screen, system bars included. Toasts show in it too. */
export function ScreenModal({ visible, onBack, label, children }: ScreenModalProps) {
  const back = useModalBack(visible, onBack);
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      aria-label={label}
      {...back}
    >
      {children}
      {visible && <ToastLayer />}
    </Modal>
  );
}
