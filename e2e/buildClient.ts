import {buildClient} from '../tools/setUp';

/** Tests see the sources as they are, whoever runs them. */
export default async function () {
  const {code, output} = await buildClient();
  if (code) throw new Error(output);
}
