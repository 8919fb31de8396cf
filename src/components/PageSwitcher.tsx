import {Children, isValidElement, useState, type ReactNode} from 'react';
import {Platform, StyleSheet, View} from 'react-native';

import {VisibilityProvider} from '@/platform/visibility';
import {layoutBoundary} from '@/utils/styles';

type Props = {
  /** Index of the visible page. If it's out of range, the nearest page is visible. */
  page: number;
  /** Mounts each page when it's first shown, instead of all pages at once. */
  lazy?: boolean;
  children: ReactNode;
};

/** Shows one page at a time. Hidden pages stay mounted and keep their scroll position. */
export function PageSwitcher({page, lazy = false, children}: Props) {
  const pages = Children.toArray(children);
  const visibleIndex = Math.max(0, Math.min(page, pages.length - 1));

  return (
    <View style={styles.container}>
      {pages.map((child, index) => (
        <View
          key={index}
          // Prevents view flattening, which would detach the page's native views whenever it's hidden or shown.
          collapsable={false}
          aria-hidden={index !== visibleIndex}
          style={[styles.page, index !== visibleIndex && styles.hidden]}
        >
          <LazyPage
            key={isValidElement(child) ? child.key : index}
            shouldMount={!lazy || index === visibleIndex}
          >
            <VisibilityProvider isShown={index === visibleIndex}>{child}</VisibilityProvider>
          </LazyPage>
        </View>
      ))}
    </View>
  );
}

/** Mounts its children once `shouldMount` is true, and keeps them mounted from then on. */
function LazyPage({shouldMount, children}: {shouldMount: boolean; children: ReactNode}) {
  const [isMounted, setIsMounted] = useState(shouldMount);
  if (shouldMount && !isMounted) setIsMounted(true);
  return isMounted && children;
}

const styles = StyleSheet.create({
  container: {flex: 1},
  page: {...StyleSheet.absoluteFill, ...layoutBoundary},
  // `display: 'none'` would reset the size and scroll position of lists.
  hidden: {
    pointerEvents: 'none',
    ...Platform.select<object>({web: {visibility: 'hidden'}, default: {opacity: 0}}),
  },
});
