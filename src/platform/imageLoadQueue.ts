import {storageService} from './storage';

/** In milliseconds. */
const idleTime = 2000;

const loadingImages = new Set<object>();
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let areHiddenImagesAllowed = false;

const storageKey = 'openedTabs';
/** Names of the tabs that were opened since the app started. `scheduleHiddenImages` adds those from earlier starts. */
const openedTabs = new Set<string>();
const saveOpenedTabs = () => storageService.setItem({key: storageKey, value: [...openedTabs].join()});

/** Lets hidden images load if no visible image is loading after `idleTime`. */
function scheduleHiddenImages() {
  clearTimeout(timer);
  timer = setTimeout(async () => {
    if (loadingImages.size) return;
    const savedTabs = await storageService.getItem({key: storageKey});
    savedTabs?.split(',').forEach(tab => openedTabs.add(tab));
    void saveOpenedTabs();
    areHiddenImagesAllowed = true;
    listeners.forEach(notify => notify());
  }, idleTime);
}

/**
 * Loads visible images first when the app starts. Hidden images are in other tabs, or on other pages of a
 * `PageSwitcher`.
 *
 * 1. Each visible image registers with `addVisibleImage` until it has loaded or failed.
 * 2. When no visible image has been loading for two seconds, hidden images can load, too.
 *
 * To save data, images in a tab that was never opened on this device load only when the player opens the tab.
 */
export const imageLoadQueue = {
  /** Returns a function to call when the image has loaded, has failed, or unmounts. */
  addVisibleImage() {
    if (areHiddenImagesAllowed) return () => {};
    const image = {};
    loadingImages.add(image);
    return () => {
      const wasLoading = loadingImages.delete(image);
      if (wasLoading && !loadingImages.size) scheduleHiddenImages();
    };
  },
  /** Returns whether the images of a hidden tab can load. For a hidden page of a `PageSwitcher`, omit `tab`. */
  canLoadHiddenImages: (tab?: string) => areHiddenImagesAllowed && (tab === undefined || openedTabs.has(tab)),
  addOpenedTab(tab: string) {
    if (openedTabs.has(tab)) return;
    openedTabs.add(tab);
    // Until hidden images are allowed, `openedTabs` doesn't contain the saved tabs. Saving it would delete them.
    if (areHiddenImagesAllowed) void saveOpenedTabs();
  },
  /** Calls the listener when hidden images can start to load. */
  onChange(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
