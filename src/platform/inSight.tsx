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
  isInSight(): boolean;
  onChange(reader: () => void): () => void;
};

const PartContext = createContext<Part>({isInSight: () => true, onChange: () => () => {}});

/** The part that the caller is drawn in. */
export const usePart = () => useContext(PartContext);

/** Whether the tab, page or row that the caller is drawn in can be seen, also beneath a modal that may be drawn aside. */
export function useIsVisible() {
  const {isInSight, onChange} = usePart();
  return useSyncExternalStore(onChange, isInSight, isInSight);
}

/** Several parts, by their numbers, of which some are in sight. All are until somebody knows better. */
export class Parts {
  private shown: ReadonlySet<number> | undefined;
  private readers = new Set<() => void>();

  show = (numbers: number[]) => {
    this.shown = new Set(numbers);
    this.readers.forEach(tell => tell());
  };

  /** Whether the part is in sight, or would be if the whole were. */
  includes = (number: number) => this.shown?.has(number) ?? true;

  within(whole: Part, number: number): Part {
    return {
      isInSight: () => this.includes(number) && whole.isInSight(),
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

type Props = {parts: Parts; number: number; children: ReactNode};

/** Lets what it holds know whether anybody can see it, without drawing it anew. */
export function PartOf({parts, number, children}: Props) {
  const whole = usePart();
  const part = useMemo(() => parts.within(whole, number), [parts, whole, number]);
  return <PartContext value={part}>{children}</PartContext>;
}

const PicturesDue = createContext(true);

/** Whether pictures are to be loaded where the caller stands: those of tabs that nobody has opened yet can wait. */
export const useArePicturesDue = () => useContext(PicturesDue);

type InSightProps = {
  isShown: boolean;
  /** The name of a whole tab. */
  tab?: string;
  children: ReactNode;
};

/** A tab or page that is in sight as a whole, or isn't. */
export function VisibilityProvider({isShown, tab, children}: InSightProps) {
  const [parts] = useState(() => new Parts());
  useLayoutEffect(() => parts.show(isShown ? [0] : []), [parts, isShown]);

  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  useEffect(() => {
    if (wasShown && tab) imageLoadQueue.noteOpened(tab);
  }, [wasShown, tab]);
  const isTurn = () => imageLoadQueue.areOthersDue(tab);
  const areOthersDue = useSyncExternalStore(imageLoadQueue.onChange, isTurn, isTurn);
  const arePicturesDue = useArePicturesDue() && (wasShown || areOthersDue);
  return (
    <PartOf parts={parts} number={0}>
      {/* The page itself comes first. */}
      <PicturesDue value={useDeferredValue(arePicturesDue)}>{children}</PicturesDue>
    </PartOf>
  );
}
