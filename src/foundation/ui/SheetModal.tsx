import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomSheetShell, type BottomSheetShellProps } from './BottomSheetShell';
import { ScreenModal } from './ScreenModal';

type SheetModalProps = Pick<
  BottomSheetShellProps,
  'title' | 'ownTitle' | 'logName' | 'scrollGuard' | 'locked' | 'containerStyle'
> & {
  /** Turning false slides the sheet out. */
  visible: boolean;
  /** What the sheet was opened for is done: it slides out by itself, also while it is locked. */
  done?: boolean;
  /** The player closed the sheet, or it was done, and it is gone from the screen. */
  onDismiss: () => void;
  /** A key in the sheet that closes it calls `close`. */
  children: (close: () => void) => ReactNode;
};

/** A bottom sheet in a window of its own, over a scrim that lets no touch through. */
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

  /** Hidden by the owner: even when it is wanted again meanwhile, this showing ends unreported. */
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

/** Drawn within the sheet, so that a fault in it costs no more than that. */
const Content = ({ draw, close }: ContentProps) => draw(close);
