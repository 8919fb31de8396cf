import {buildPhoneBundles} from '../tools/setUp';

import {writeNativeCapabilities} from './nativeCapabilities';

/** Rebuilds the bundles if the sources have changed since the last build. */
export default async function () {
  const {code, output} = await buildPhoneBundles();
  if (code) throw new Error(output);
  await writeNativeCapabilities();
}
