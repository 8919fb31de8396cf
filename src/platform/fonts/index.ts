/**
 * Phones carry the faces inside the app: app.config.ts hands embedded.json to expo-font's plugin. Loaded while
 * running instead, Android would know one weight of each and show the system's font for every other.
 */
export function loadFonts() {}
