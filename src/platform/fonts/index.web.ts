import {families} from './families';

/** A slow or failed download must not hold up the start: text is drawn in the system's font until it arrives. */
const PATIENCE = 3000;

export async function loadFonts() {
  const faces = Object.entries(families).flatMap(([family, files]) =>
    Object.entries(files).map(([weight, file]) => {
      const face = new FontFace(family, `url("${file}")`, {weight, display: 'swap'});
      document.fonts.add(face);
      return face.load();
    }),
  );
  await Promise.race([Promise.allSettled(faces), new Promise(resolve => setTimeout(resolve, PATIENCE))]);
}
