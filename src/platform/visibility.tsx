import {
  createContext,
  useContext,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react';

import {imageLoadQueue} from './imageLoadQueue';

/** Whether a part of the app is visible, such as a tab, a screen, or a list row. */
type Visibility = {
  isVisible(): boolean;
  onChange(listener: () => void): () => void;
};

const VisibilityContext = createContext<Visibility>({isVisible: () => true, onChange: () => () => {}});

/** Returns the visibility of the nearest tab, screen, or row that contains the caller. */
export const useVisibility = () => useContext(VisibilityContext);

/**
 * Returns whether the caller's tab, screen, and row are all visible. On iOS, screens behind other screens count as
 * visible, because a swipe can reveal them.
 */
export function useIsVisible() {
  const {isVisible, onChange} = useVisibility();
  return useSyncExternalStore(onChange, isVisible, isVisible);
}

/** Tracks which items are visible, such as list rows. All count as visible until the first `setVisibleItems`. */
export class VisibilityGroup {
  private visibleItems: ReadonlySet<number> | undefined;
  private listeners = new Set<() => void>();

  setVisibleItems = (indexes: number[]) => {
    this.visibleItems = new Set(indexes);
    this.listeners.forEach(notify => notify());
  };

  /** Doesn't check whether the list itself is visible. */
  isItemVisible = (index: number) => this.visibleItems?.has(index) ?? true;

  /** An item is visible only if its parent is, too. */
  createItemVisibility(parent: Visibility, index: number): Visibility {
    return {
      isVisible: () => this.isItemVisible(index) && parent.isVisible(),
      onChange: listener => {
        // Wrap the listener, because a `Set` stores the same function only once.
        const notify = () => listener();
        this.listeners.add(notify);
        const unsubscribeParent = parent.onChange(listener);
        return () => {
          this.listeners.delete(notify);
          unsubscribeParent();
        };
      },
    };
  }
}

type VisibilityGroupItemProps = {group: VisibilityGroup; index: number; children: ReactNode};

/** Provides the item's visibility to `children`. Only components that use it re-render when it changes. */
export function VisibilityGroupItem({group, index, children}: VisibilityGroupItemProps) {
  const parent = useVisibility();
  const visibility = useMemo(() => group.createItemVisibility(parent, index), [group, parent, index]);
  return <VisibilityContext value={visibility}>{children}</VisibilityContext>;
}

const ShouldLoadImagesContext = createContext(true);

/** Returns false in hidden tabs and pages until the player opens them or `imageLoadQueue` allows hidden images. */
export const useShouldLoadImages = () => useContext(ShouldLoadImagesContext);

type VisibilityProviderProps = {
  isShown: boolean;
  /** Omit this for pages of a `PageSwitcher`. */
  tab?: string;
  children: ReactNode;
};

/** Tells the content of a tab or a `PageSwitcher` page whether it's visible. */
export function VisibilityProvider({isShown, tab, children}: VisibilityProviderProps) {
  const [group] = useState(() => new VisibilityGroup());
  useLayoutEffect(() => group.setVisibleItems(isShown ? [0] : []), [group, isShown]);

  const [hasBeenShown, setHasBeenShown] = useState(isShown);
  if (isShown && !hasBeenShown) setHasBeenShown(true);
  useEffect(() => {
    if (hasBeenShown && tab) imageLoadQueue.addOpenedTab(tab);
  }, [hasBeenShown, tab]);

  const getCanLoadHidden = () => imageLoadQueue.canLoadHiddenImages(tab);
  const canLoadHidden = useSyncExternalStore(imageLoadQueue.onChange, getCanLoadHidden, getCanLoadHidden);
  const shouldLoadImages = useShouldLoadImages() && (hasBeenShown || canLoadHidden);
  // Render the page before its images.
  const deferredShouldLoadImages = useDeferredValue(shouldLoadImages);
  return (
    <VisibilityGroupItem group={group} index={0}>
      <ShouldLoadImagesContext value={deferredShouldLoadImages}>{children}</ShouldLoadImagesContext>
    </VisibilityGroupItem>
  );
}
