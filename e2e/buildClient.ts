import {buildClient} from '../tools/setUp';

/** Builds the app before the tests, so that Playwright also works without `npm test`. */
export default async function () {
  const {code, output} = await buildClient();
  if (code) throw new Error(output);
}
