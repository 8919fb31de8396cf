/**
 * Does nothing, because the iOS and Android builds contain the fonts: `app.config.ts` passes `embedded.json` to the
 * plugin of expo-font. If the app loaded fonts at runtime, Android would support only one weight of each font family.
 */
export function loadFonts() {}
