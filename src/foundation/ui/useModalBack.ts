/** The back key while a window of its own is open: the phone gives it to that window alone. */
export function useModalBack(_open: boolean, onBack: () => void): { onRequestClose: () => void } {
  return { onRequestClose: onBack };
}
