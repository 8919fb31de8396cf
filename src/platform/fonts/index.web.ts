import {fontFamilies} from './fontFamilies';

/** Starts loading the fonts. The browser displays a system font until they are loaded. */
export function loadFonts() {
  for (const [family, files] of Object.entries(fontFamilies)) {
    for (const [weight, file] of Object.entries(files)) {
      const face = new FontFace(family, `url("${file}")`, {weight, display: 'swap'});
      document.fonts.add(face);
      face.load().catch(() => {});
    }
  }
}
