import { useState } from 'react';
import type { TextStyle } from 'react-native';
import { MeasuredCopy } from './MeasuredCopy';

/** How wide a text is by itself; 0 until that is known. `measure` is to be drawn, and is not seen. */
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
