import { requireNativeView } from 'expo';
import type { ViewProps } from 'react-native';

/**
 * An invisible view on which Android starts no back gesture: strokes from the edge of the screen
 * reach the app. Android allows this for at most 200 dp of each edge.
 */
export const NoBackGesture = requireNativeView<Pick<ViewProps, 'style'>>('NoBackGesture');
