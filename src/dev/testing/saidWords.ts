import { screen } from '@testing-library/react-native';
import { common } from '@/i18n/startTexts';

/** Texts that must never appear, such as the key of a missing translation. */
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

/** All texts on the screen, including labels for screen readers. */
export const saidWords = (): string[] =>
  screen.container
    .queryAll(() => true)
    .flatMap(wordsIn)
    .filter(Boolean);

/** Whether a text is an error. Includes the text of the error boundary. */
export const isUntrue = (text: string): boolean =>
  text === common.en.notDrawn || untrue.some((pattern) => pattern.test(text));
