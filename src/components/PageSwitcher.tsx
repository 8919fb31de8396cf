import {Children, isValidElement, useState, type ReactNode} from 'react';
import {Platform, StyleSheet, View} from 'react-native';

import {VisibilityProvider} from '@/platform/visibility';
import {layoutBoundary} from '@/utils/styles';

type Props = {
  /** The position of the page to show; one beyond the last shows the last. */
  page: number;
  /** Each page comes to life when it is first shown: many open as quickly as one. */
  lazy?: boolean;
  children: ReactNode;
};

/**
 * Pages of equal size of which one is shown. All stay alive and keep their size, so that each is at once where it was
 * left. Fingers don't turn them: whoever holds the number of the page does.
 */
export function PageSwitcher({page, lazy = false, children}: Props) {
  const pages = Children.toArray(children);
  const shown = Math.max(0, Math.min(page, pages.length - 1));

  return (
    <View style={styles.container}>
      {pages.map((child, index) => (
        <View
          key={index}
          // Else a view would be there for hidden pages only, and lists would move into it and out again.
          collapsable={false}
          aria-hidden={index !== shown}
          style={[styles.page, index !== shown && styles.hidden]}
        >
          <OnceShown key={isValidElement(child) ? child.key : index} isShown={!lazy || index === shown}>
            <VisibilityProvider isShown={index === shown}>{child}</VisibilityProvider>
          </OnceShown>
        </View>
      ))}
    </View>
  );
}

function OnceShown({isShown, children}: {isShown: boolean; children: ReactNode}) {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return wasShown && children;
}

const styles = StyleSheet.create({
  container: {flex: 1},
  page: {...StyleSheet.absoluteFill, ...layoutBoundary},
  // Not "display: none", by which lists would lose their sizes and places.
  hidden: {
    pointerEvents: 'none',
    ...Platform.select<object>({web: {visibility: 'hidden'}, default: {opacity: 0}}),
  },
});
