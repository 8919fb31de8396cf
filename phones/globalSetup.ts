import {buildPhoneBundles} from '../tools/setUp';

import {writeNativeCapabilities} from './nativeCapabilities';

/** Tests see the sources as they are, whoever runs them. */
export default async function () {
  const {code, output} = await buildPhoneBundles();
  if (code) throw new Error(output);
  await writeNativeCapabilities();
}
