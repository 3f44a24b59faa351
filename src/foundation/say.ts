import { useEffect } from 'react';
import { create } from 'zustand';
import { accessibility } from '@/platform/accessibility/accessibility';
import { isScreenReaderOn } from './screenReader';

/** What the screen reader is to say now; each window has a line that speaks it. */
export const useSpeech = create<{ text: string }>(() => ({ text: '' }));

/** Long enough for a screen reader to take the words, and for a new window to have its line. */
const STEP_MS = 150;
const waiting: string[] = [];
let speaking = false;

function step(): void {
  const text = waiting.shift();
  speaking = text !== undefined;
  if (text === undefined) return;
  useSpeech.setState({ text });
  setTimeout(step, STEP_MS);
}

/** Has a screen reader say what others see happen. One text after the other; none is lost. */
export function say(text: string): void {
  if (text.trim() === '' || !(accessibility.mayBeHeard || isScreenReaderOn())) return;
  // The empty line between them lets equal words be heard twice.
  waiting.push(text, '');
  if (speaking) return;
  speaking = true;
  setTimeout(step, STEP_MS);
}

/** For what appears by itself: says it when it does, and again whenever it changes. */
export function useSaid(text: string | null): void {
  useEffect(() => {
    if (text !== null) say(text);
  }, [text]);
}
