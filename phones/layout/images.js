// The client's own pictures, which its builds name differently from the sources.
const {readdirSync, readFileSync} = require('node:fs');
const {join} = require('node:path');

const {projectFolder} = require('../../tools/setUp');

/** Android packs `src/assets/a-b/c@2x.png` as `src_assets_ab_c`; iOS keeps the path. */
const packedName = path =>
  path
    .replace('file:///app/assets/', '')
    .replace(/(@\dx)?\.\w+$/, '')
    .toLowerCase()
    .replaceAll('/', '_')
    .replace(/[^a-z0-9_]/g, '');

let packed;
function readPacked() {
  const files = readdirSync(join(projectFolder, 'src/assets'), {recursive: true})
    .map(file => join('src/assets', file))
    .filter(file => /\.(png|jpg|gif|webp)$/.test(file) && !file.includes('.web.'));
  return new Map(files.map(file => [packedName(file), join(projectFolder, file)]));
}

/** An address that a browser can draw, if there is a picture. */
function getImageUrl(source) {
  const [{uri} = {}] = [source ?? []].flat();
  if (!uri || /^(https?|data):/.test(uri)) return uri;
  packed ??= readPacked();
  const file = packed.get(packedName(uri));
  return file && `data:image/png;base64,${readFileSync(file).toString('base64')}`;
}

module.exports = {getImageUrl};
