import {fontFamilies} from './fontFamilies';

/** Nothing waits for them: text is drawn in the system's font until they arrive. */
export function loadFonts() {
  for (const [family, files] of Object.entries(fontFamilies)) {
    for (const [weight, file] of Object.entries(files)) {
      const face = new FontFace(family, `url("${file}")`, {weight, display: 'swap'});
      document.fonts.add(face);
      face.load().catch(() => {});
    }
  }
}
