import {storageService} from './storage';

/** In milliseconds. */
const idleTime = 2000;

const loadingImages = new Set<object>();
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let areHiddenImagesAllowed = false;

const storageKey = 'openedTabs';
/** Tabs that the player has opened. Tabs from earlier sessions are missing until `scheduleHiddenImages` loads them. */
const openedTabs = new Set<string>();
const saveOpenedTabs = () => storageService.setItem({key: storageKey, value: [...openedTabs].join()});

/** Allows hidden images to load once no visible image has been loading for `idleTime`. */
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
 * Loads visible images first when the app starts. Hidden images are in other tabs or on other pages of a
 * `PageSwitcher`. They load once no visible image has been loading for two seconds.
 *
 * To save data, tabs that were never opened on this device load their images only when the player opens them.
 */
export const imageLoadQueue = {
  /** Returns a function to call when the image has loaded, failed, or unmounted. */
  addVisibleImage() {
    if (areHiddenImagesAllowed) return () => {};
    const image = {};
    loadingImages.add(image);
    return () => {
      const wasLoading = loadingImages.delete(image);
      if (wasLoading && !loadingImages.size) scheduleHiddenImages();
    };
  },
  /** Omit `tab` for hidden pages of a `PageSwitcher`. */
  canLoadHiddenImages: (tab?: string) => areHiddenImagesAllowed && (tab === undefined || openedTabs.has(tab)),
  addOpenedTab(tab: string) {
    if (openedTabs.has(tab)) return;
    openedTabs.add(tab);
    // Until hidden images are allowed, `openedTabs` lacks the saved tabs, so saving it would delete them.
    if (areHiddenImagesAllowed) void saveOpenedTabs();
  },
  /** Calls the listener when hidden images can start loading. */
  onChange(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
