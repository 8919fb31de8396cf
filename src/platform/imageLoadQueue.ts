import {storageService} from './storage';

/** After so long without one on its way, in milliseconds, the pictures in sight are complete. */
const calm = 2000;

const onTheirWay = new Set<object>();
const readers = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let areOthersDue = false;

const openedKey = 'openedTabs';
/** By players of this device, also before this start. */
const openedTabs = new Set<string>();
const keepOpenedTabs = () => storageService.setItem({key: openedKey, value: [...openedTabs].join()});

function waitForIdle() {
  clearTimeout(timer);
  timer = setTimeout(async () => {
    if (onTheirWay.size) return;
    const opened = await storageService.getItem({key: openedKey});
    opened?.split(',').forEach(tab => openedTabs.add(tab));
    void keepOpenedTabs();
    areOthersDue = true;
    readers.forEach(tell => tell());
  }, calm);
}

/**
 * When the client starts, the pictures in sight come first, and those of the other tabs after all of them. Tabs that
 * were never opened may never be: nobody pays for their pictures before.
 */
export const imageLoadQueue = {
  /** Notes one in sight, until what is given back is called. */
  addVisibleImage() {
    if (areOthersDue) return () => {};
    const picture = {};
    onTheirWay.add(picture);
    return () => {
      if (onTheirWay.delete(picture) && !onTheirWay.size) waitForIdle();
    };
  },
  /** Whether it is the turn of what is out of sight, such as this tab. */
  canLoadHiddenImages: (tab?: string) => areOthersDue && (tab === undefined || openedTabs.has(tab)),
  addOpenedTab(tab: string) {
    if (openedTabs.has(tab)) return;
    openedTabs.add(tab);
    // Until then it isn't known which were opened before.
    if (areOthersDue) void keepOpenedTabs();
  },
  onChange(reader: () => void) {
    readers.add(reader);
    return () => void readers.delete(reader);
  },
};
