import {storageService} from './storage';

/** In milliseconds. */
const idleTime = 2000;

const loadingImages = new Set<object>();
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let areHiddenImagesAllowed = false;

const storageKey = 'openedTabs';
/** The tabs that players have opened on this device. `scheduleHiddenImages` adds the tabs from earlier app starts. */
const openedTabs = new Set<string>();
const saveOpenedTabs = () => storageService.setItem({key: storageKey, value: [...openedTabs].join()});

/** Allows hidden images if no visible image is loading after `idleTime`. */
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
 * Delays images in hidden tabs and pages after the app starts, so that visible images load first:
 *
 * 1. Each visible image registers with `addVisibleImage` until it has loaded or failed.
 * 2. When no visible image has been loading for two seconds, hidden images are allowed until the app restarts.
 *
 * Tabs that players have never opened on this device load their images only when they are opened, to save data.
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
  /** Returns whether images in a hidden tab can load. Omit `tab` for a hidden page inside a tab. */
  canLoadHiddenImages: (tab?: string) => areHiddenImagesAllowed && (tab === undefined || openedTabs.has(tab)),
  addOpenedTab(tab: string) {
    if (openedTabs.has(tab)) return;
    openedTabs.add(tab);
    // Before hidden images are allowed, the saved tabs haven't been loaded yet. Saving would overwrite them.
    if (areHiddenImagesAllowed) void saveOpenedTabs();
  },
  /** Calls the listener when hidden images are allowed. */
  onChange(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
