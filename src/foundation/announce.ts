import { useEffect } from 'react';
import { create } from 'zustand';
import { accessibility } from '@/platform/accessibility/accessibility';
import { monotonicNow } from '@/platform/clock/clock';
import { isScreenReaderOn } from './screenReader';

/** The text to announce now. Each modal, and the app itself, renders it in a live region. */
export const useSpeech = create<{ text: string }>(() => ({ text: '' }));

/**
 * Gives the screen reader time to pick up a text, and a new modal time to mount its live region.
 */
const STEP_MS = 150;
const waiting: string[] = [];
let speaking = false;
let focusedAt = 0;

/**
 * Holds announcements back while the screen reader moves its focus, which would cut them off. Call
 * it when an overlay or a screen opens or closes.
 */
export function waitForFocus(): void {
  focusedAt = monotonicNow() + accessibility.focusMs;
}

function step(): void {
  const focusMs = focusedAt - monotonicNow();
  if (focusMs > 0) {
    setTimeout(() => {
      // As one text: while TalkBack reads the title, it keeps only the last announcement.
      waiting.push(waiting.splice(0).filter(Boolean).join('\n'), '');
      step();
    }, focusMs);
    return;
  }
  const text = waiting.shift();
  speaking = text !== undefined;
  if (text === undefined) return;
  useSpeech.setState({ text });
  setTimeout(step, STEP_MS);
}

/** Announces a text to the screen reader. Texts are queued, so none is lost. */
export function announce(text: string): void {
  if (text.trim() === '' || !(accessibility.mayBeHeard || isScreenReaderOn())) return;
  // The empty text in between makes the screen reader announce equal texts twice.
  waiting.push(text, '');
  if (speaking) return;
  speaking = true;
  setTimeout(step, STEP_MS);
}

/** Announces a text when it appears and whenever it changes. */
export function useAnnouncement(text: string | null): void {
  useEffect(() => {
    if (text !== null) announce(text);
  }, [text]);
}
