const tabbable = 'a[href], button, input, select, textarea, [tabindex]';
const isHidden = (element: Element) => element.closest('[aria-hidden="true"]') !== null;

/** True if the Tab key can focus this element. */
const isStop = (element: HTMLElement) =>
  element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0;

/**
 * Makes the Tab key skip whatever is hidden from screen readers, and wrap around at the end. This
 * keeps the focus inside an open sheet. While nothing is hidden, the browser handles the key.
 */
export function followTabKey(): void {
  document.addEventListener('keydown', (event) => {
    if (event.key !== 'Tab' || event.defaultPrevented) return;
    const stops = [...document.querySelectorAll<HTMLElement>(tabbable)].filter(isStop);
    const open = stops.filter((stop) => !isHidden(stop));
    if (open.length === 0 || open.length === stops.length) return;

    const from = document.activeElement ?? document.body;
    const isBehind = (stop: Element) =>
      (from.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
    const next = event.shiftKey
      ? (open.findLast((stop) => stop !== from && !isBehind(stop)) ?? open.at(-1))
      : (open.find(isBehind) ?? open[0]);
    next?.focus();
    event.preventDefault();
  });
}
