const {readdirSync, readFileSync} = require('node:fs');
const {join} = require('node:path');

const {projectFolder} = require('../../tools/setUp');

/**
 * Converts the path or URI of an image to its Android resource name: `src/assets/a-b/c@2x.png` becomes
 * `src_assets_ab_c`. On iOS, image URIs contain the path instead.
 */
const toResourceName = path =>
  path
    .replace('file:///app/assets/', '')
    .replace(/(@\dx)?\.\w+$/, '')
    .toLowerCase()
    .replaceAll('/', '_')
    .replace(/[^a-z0-9_]/g, '');

function findImageFiles() {
  const paths = readdirSync(join(projectFolder, 'src/assets'), {recursive: true})
    .map(path => join('src/assets', path))
    .filter(path => /\.(png|jpg|gif|webp)$/.test(path) && !path.includes('.web.'));
  return new Map(paths.map(path => [toResourceName(path), join(projectFolder, path)]));
}

/** The app's image files by resource name. */
let imageFiles;

/** Returns a URL that a browser can load. The app's own images become data URLs. */
function getImageUrl(source) {
  const [firstSource] = [source ?? []].flat();
  const uri = firstSource?.uri;
  if (!uri || /^(https?|data):/.test(uri)) return uri;
  imageFiles ??= findImageFiles();
  const file = imageFiles.get(toResourceName(uri));
  return file && `data:image/png;base64,${readFileSync(file).toString('base64')}`;
}

module.exports = {getImageUrl};
