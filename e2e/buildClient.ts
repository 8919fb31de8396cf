import {buildClient} from '../tools/setUp';

/** Builds the app so that `npx playwright test` works on its own. */
export default async function () {
  const {code, output} = await buildClient();
  if (code) throw new Error(output);
}
