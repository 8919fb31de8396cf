/**
 * Does nothing, because `app.config.ts` embeds the fonts in the iOS and Android builds. If the app loaded fonts at
 * runtime, Android would support only one weight per font family.
 */
export function loadFonts() {}
