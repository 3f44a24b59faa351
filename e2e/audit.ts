/**
 * Runs in the page: what would keep somebody from using it. Each fault is told in words, with the text that
 * it is about.
 */
export function audit(): string[] {
  const { isSilent, isDrawn, nameOf } = seen;
  const faults: string[] = [];
  const say = (fault: string, element: Element | null) =>
    faults.push(`${fault}: ${nameOf(element)}`);

  const sheet = seen.openSheet();
  if (sheet && !sheet.getAttribute('aria-label')) say('a sheet without a name', sheet);
  if (sheet && !sheet.contains(document.activeElement)) {
    say('the focus is outside the open sheet, on', document.activeElement);
  }

  const letterOfIconFont = /[\uE000-\uF8FF]|[\u{F0000}-\u{10FFFD}]/u;
  for (const named of document.querySelectorAll('[aria-label]')) {
    if (letterOfIconFont.test(named.getAttribute('aria-label') ?? ''))
      say('a letter of an icon', named);
  }
  for (const key of document.querySelectorAll('button, [role="button"], [role="link"]')) {
    if (!isSilent(key) && !(key.getAttribute('aria-label') ?? key.textContent)?.trim()) {
      say('a key without a name', key.parentElement);
    }
  }

  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const element = node.parentElement;
    const text = node.textContent?.trim();
    if (!element || !text || /^(SCRIPT|STYLE|NOSCRIPT)$/.test(element.tagName)) continue;
    if (isSilent(element)) continue;
    if (letterOfIconFont.test(text)) say('a letter of an icon', element.parentElement);
    if (!isDrawn(element)) continue;

    // What can be unfolded is cut on purpose, and read out whole.
    const isFolded = element.closest('[aria-expanded="false"]') !== null;
    const { overflow, webkitLineClamp } = getComputedStyle(element);
    const overflows =
      element.scrollWidth > element.clientWidth + 1 ||
      element.scrollHeight > element.clientHeight + element.clientHeight / 4;
    const isClamped = overflow !== 'visible' && element.clientWidth > 0;
    if (!isFolded && isClamped && overflows) {
      if (element.closest('button')) say('a cut key', element);
      else if (Number(webkitLineClamp) > 1) say('a cut text', element);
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
        say('text that cannot be reached', element);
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
