/**
 * Runs in the page. Returns everything that would keep players from using it, each with the text of
 * the element.
 */
export function audit(): string[] {
  const { isSilent, isDrawn, nameOf } = seen;
  const faults: string[] = [];
  const say = (fault: string, element: Element | null) =>
    faults.push(`${fault}: ${nameOf(element)}`);

  const sheet = seen.openSheet();
  if (sheet && !sheet.getAttribute('aria-label')) say('a sheet without a label', sheet);
  if (sheet && !sheet.contains(document.activeElement)) {
    say('the focus is outside the open sheet, on', document.activeElement);
  }

  const letterOfIconFont = /[\uE000-\uF8FF]|[\u{F0000}-\u{10FFFD}]/u;
  for (const named of document.querySelectorAll('[aria-label]')) {
    if (letterOfIconFont.test(named.getAttribute('aria-label') ?? ''))
      say('an icon that is read as a character', named);
  }
  for (const key of document.querySelectorAll('button, [role="button"], [role="link"]')) {
    if (!isSilent(key) && !(key.getAttribute('aria-label') ?? key.textContent)?.trim()) {
      say('a button without a label', key.parentElement);
    }
  }

  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const element = node.parentElement;
    const text = node.textContent?.trim();
    if (!element || !text || /^(SCRIPT|STYLE|NOSCRIPT)$/.test(element.tagName)) continue;
    if (isSilent(element)) continue;
    if (letterOfIconFont.test(text))
      say('an icon that is read as a character', element.parentElement);
    if (!isDrawn(element)) continue;

    // A text that can be expanded may be cut off: screen readers read all of it.
    const isFolded = element.closest('[aria-expanded="false"]') !== null;
    const { overflow, webkitLineClamp } = getComputedStyle(element);
    const overflows =
      element.scrollWidth > element.clientWidth + 1 ||
      element.scrollHeight > element.clientHeight + element.clientHeight / 4;
    const isClamped = overflow !== 'visible' && element.clientWidth > 0;
    if (!isFolded && isClamped && overflows) {
      if (element.closest('button')) say('a button with cut-off text', element);
      else if (Number(webkitLineClamp) > 1) say('a cut-off text', element);
    }

    const range = document.createRange();
    range.selectNodeContents(node);
    let { top, bottom, left, right } = range.getBoundingClientRect();
    const middle = () => ({ x: (left + right) / 2, y: (top + bottom) / 2 });
    for (let box = element.parentElement; box; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      if (overflowX === 'visible' && overflowY === 'visible') continue;
      const edges = box.getBoundingClientRect();
      const scrolls = /auto|scroll/.test(`${overflowX} ${overflowY}`);
      const { x, y } = middle();
      const within = x >= edges.left && x <= edges.right && y >= edges.top && y <= edges.bottom;
      if (scrolls && !within) ({ top, bottom, left, right } = edges);
      else if (!within) {
        say('text that cannot be scrolled into view', element);
        break;
      }
    }
    const { x, y } = middle();
    if (x < 0 || y < 0 || x > innerWidth || y > innerHeight) {
      say('text off the screen', element);
    }
  }
  return [...new Set(faults)];
}
