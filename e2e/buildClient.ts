import {buildClient} from '../tools/setUp';

/** Builds the app from the current sources, also when Playwright runs without `npm test`. */
export default async function () {
  const {code, output} = await buildClient();
  if (code) throw new Error(output);
}
