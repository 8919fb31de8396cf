import {buildPhones} from '../tools/setUp';

import {writeOffered} from './offered';

/** Tests see the sources as they are, whoever runs them. */
export default async function () {
  const {code, output} = await buildPhones();
  if (code) throw new Error(output);
  await writeOffered();
}
