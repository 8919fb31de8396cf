import {Children, type ReactNode} from 'react';
import {Platform, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';

type Props = {
  /** The position of the page to show; one beyond the last shows the last. */
  page: number;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * Pages of equal size of which one is shown. All stay alive and keep their size, so that each is at once where it was
 * left. Fingers don't turn them: whoever holds the number of the page does.
 */
export function Pager({page, children, style}: Props) {
  const pages = Children.toArray(children);
  const shown = Math.max(0, Math.min(page, pages.length - 1));

  return (
    <View style={[styles.container, style]}>
      {pages.map((child, index) => (
        <View
          key={index}
          aria-hidden={index !== shown}
          style={[StyleSheet.absoluteFill, index !== shown && styles.hidden]}
        >
          {child}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  container: {flex: 1},
  // Not "display: none", by which lists would lose their sizes and places.
  hidden: {
    pointerEvents: 'none',
    ...Platform.select<object>({web: {visibility: 'hidden'}, default: {opacity: 0}}),
  },
});
