import { screen } from '@testing-library/react-native';
import { common } from '@/i18n/startTexts';

/** What no screen ever says; a key stands where a text is missing. */
const untrue = [
  /\b(undefined|null|NaN|Infinity)\b/,
  /Invalid Date|\[object \w+\]|\{\{|\b0 ?(of|из|\/) ?0\b/,
  /^[a-z][a-zA-Z]+(\.[a-zA-Z][\w-]*)+$/,
];

type Node = ReturnType<typeof screen.container.queryAll>[number];

function wordsIn(node: Node): string[] {
  const texts = node.children.filter((child) => typeof child === 'string').join('');
  const label = node.props['aria-label'] ?? node.props.accessibilityLabel;
  return [texts, typeof label === 'string' ? label : ''];
}

/** All that the screens say now, also to a screen reader. */
export const saidWords = (): string[] =>
  screen.container
    .queryAll(() => true)
    .flatMap(wordsIn)
    .filter(Boolean);

/** What should not be said; the words of a fault included. */
export const isUntrue = (text: string): boolean =>
  text === common.en.notDrawn || untrue.some((pattern) => pattern.test(text));
