import { useEffect, useRef } from 'react';
import { logPhoneEvent } from '../phone/phoneState.web';

const unseen = 'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';

/**
 * Announces `text` in the browser's screen readers. The text is in a shadow root, so that a search
 * of the page does not find it twice.
 */
export function SpokenLine({ text }: { text: string }) {
  const host = useRef<HTMLDivElement>(null);
  const line = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!host.current || line.current) return;
    line.current = document.createElement('div');
    line.current.setAttribute('aria-live', 'polite');
    line.current.style.cssText = unseen;
    host.current.attachShadow({ mode: 'closed' }).append(line.current);
  }, []);

  useEffect(() => {
    if (line.current) line.current.textContent = text;
    if (text !== '') logPhoneEvent('spoken', { text: text.trim() });
  }, [text]);

  return <div ref={host} />;
}
