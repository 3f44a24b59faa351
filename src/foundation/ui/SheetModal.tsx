import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomSheetShell, type BottomSheetShellProps } from './BottomSheetShell';
import { ScreenModal } from './ScreenModal';

type SheetModalProps = Pick<
  BottomSheetShellProps,
  'title' | 'ownTitle' | 'logName' | 'scrollGuard' | 'locked' | 'containerStyle'
> & {
  /** Setting it to false slides the sheet out. */
  visible: boolean;
  /**
   * Set it to true when the sheet's task is complete. The sheet then slides out, even if it is
   * locked.
   */
  done?: boolean;
  /** Called after the sheet has slid out, unless the owner hid it with `visible`. */
  onDismiss: () => void;
  /** Buttons in the sheet call `close` to close it. */
  children: (close: () => void) => ReactNode;
};

/** A bottom sheet in a modal, over a scrim that blocks all touches. */
export function SheetModal({ visible, ...props }: SheetModalProps) {
  const [showing, setShowing] = useState({ open: visible, count: 0 });
  if (visible && !showing.open) setShowing({ open: true, count: showing.count + 1 });
  if (!showing.open) return null;
  const end = () => setShowing({ ...showing, open: false });
  return <OpenSheet {...props} key={showing.count} visible={visible} onGone={end} />;
}

function OpenSheet({
  visible,
  done = false,
  onDismiss,
  onGone,
  children,
  locked = false,
  ...shell
}: SheetModalProps & { onGone: () => void }) {
  const insets = useSafeAreaInsets();
  const dismiss = useRef<(() => void) | null>(null);
  const closeIfFree = () => {
    if (!locked) dismiss.current?.();
  };

  /**
   * The owner has hidden the sheet, so `onDismiss` is not called. That still applies if the sheet
   * is shown again before it has slid out.
   */
  const hidden = useRef(false);
  useEffect(() => {
    if (visible) return;
    hidden.current = true;
    dismiss.current?.();
  }, [visible]);
  useEffect(() => {
    if (done) dismiss.current?.();
  }, [done]);

  return (
    <ScreenModal visible title={shell.title} onBack={closeIfFree}>
      <BottomSheetShell
        {...shell}
        inWindow
        locked={locked}
        dismissRef={dismiss}
        bottomInset={insets.bottom}
        onClose={() => {
          if (!hidden.current) onDismiss();
          onGone();
        }}
      >
        <Content draw={children} close={closeIfFree} />
      </BottomSheetShell>
    </ScreenModal>
  );
}

type ContentProps = { draw: SheetModalProps['children']; close: () => void };

/** A component of its own, so that an error in `draw` is caught by the sheet's error boundary. */
const Content = ({ draw, close }: ContentProps) => draw(close);
