/**
 * Does nothing on iOS and Android, where `app.config.ts` embeds the fonts. Loading them at runtime would limit Android
 * to one weight per font family.
 */
export function loadFonts() {}
