import { useState } from 'react';
import type { TextStyle } from 'react-native';
import { MeasuredCopy } from './MeasuredCopy';

/**
 * Returns the width of a text on one line, 0 until known. The caller must render `measure`, which
 * is invisible.
 */
export function useTextWidth(words: string, style: TextStyle) {
  const key = `${words} ${style.fontSize}`;
  const [latest, setLatest] = useState({ key: '', width: 0 });
  const measure = (
    <MeasuredCopy key={key} style={style} onSize={({ width }) => setLatest({ key, width })}>
      {words}
    </MeasuredCopy>
  );
  return { width: latest.key === key ? latest.width : 0, measure };
}
