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

/** A part of the client that can be out of sight as a whole, such as a tab or a row of a list. */
type Part = {
  isVisible(): boolean;
  onChange(reader: () => void): () => void;
};

const PartContext = createContext<Part>({isVisible: () => true, onChange: () => () => {}});

/** The part that the caller is drawn in. */
export const useVisibility = () => useContext(PartContext);

/** Whether the tab, page or row that the caller is drawn in can be seen, also beneath a modal that may be drawn aside. */
export function useIsVisible() {
  const {isVisible, onChange} = useVisibility();
  return useSyncExternalStore(onChange, isVisible, isVisible);
}

/** Several parts, by their numbers, of which some are in sight. All are until somebody knows better. */
export class VisibilityGroup {
  private shown: ReadonlySet<number> | undefined;
  private readers = new Set<() => void>();

  setVisibleItems = (numbers: number[]) => {
    this.shown = new Set(numbers);
    this.readers.forEach(tell => tell());
  };

  /** Whether the part is in sight, or would be if the whole were. */
  isItemVisible = (number: number) => this.shown?.has(number) ?? true;

  within(whole: Part, number: number): Part {
    return {
      isVisible: () => this.isItemVisible(number) && whole.isVisible(),
      onChange: reader => {
        // Wrapped, so that each subscription ends alone.
        const tell = () => reader();
        this.readers.add(tell);
        const stopWhole = whole.onChange(reader);
        return () => {
          this.readers.delete(tell);
          stopWhole();
        };
      },
    };
  }
}

type Props = {group: VisibilityGroup; index: number; children: ReactNode};

/** Lets what it holds know whether anybody can see it, without drawing it anew. */
export function VisibilityGroupItem({group, index, children}: Props) {
  const whole = useVisibility();
  const part = useMemo(() => group.within(whole, index), [group, whole, index]);
  return <PartContext value={part}>{children}</PartContext>;
}

const PicturesDue = createContext(true);

/** Whether pictures are to be loaded where the caller stands: those of tabs that nobody has opened yet can wait. */
export const useShouldLoadImages = () => useContext(PicturesDue);

type InSightProps = {
  isShown: boolean;
  /** The name of a whole tab. */
  tab?: string;
  children: ReactNode;
};

/** A tab or page that is in sight as a whole, or isn't. */
export function VisibilityProvider({isShown, tab, children}: InSightProps) {
  const [parts] = useState(() => new VisibilityGroup());
  useLayoutEffect(() => parts.setVisibleItems(isShown ? [0] : []), [parts, isShown]);

  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  useEffect(() => {
    if (wasShown && tab) imageLoadQueue.addOpenedTab(tab);
  }, [wasShown, tab]);
  const isTurn = () => imageLoadQueue.canLoadHiddenImages(tab);
  const areOthersDue = useSyncExternalStore(imageLoadQueue.onChange, isTurn, isTurn);
  const arePicturesDue = useShouldLoadImages() && (wasShown || areOthersDue);
  return (
    <VisibilityGroupItem group={parts} index={0}>
      {/* The page itself comes first. */}
      <PicturesDue value={useDeferredValue(arePicturesDue)}>{children}</PicturesDue>
    </VisibilityGroupItem>
  );
}
