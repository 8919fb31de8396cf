import {fontFamilies} from './fontFamilies';

/** Loads the fonts in the background. The browser shows a system font in the meantime. */
export function loadFonts() {
  for (const [family, files] of Object.entries(fontFamilies)) {
    for (const [weight, file] of Object.entries(files)) {
      const face = new FontFace(family, `url("${file}")`, {weight, display: 'swap'});
      document.fonts.add(face);
      face.load().catch(() => {});
    }
  }
}
