/*
 * Fetches the content itself, because `FormData` in browsers can't upload from a URI.
 */
import type {LocalFile} from './index';

export async function toFormDataPart({path, name, type}: LocalFile) {
  const content = await (await fetch(path)).blob();
  return new File([content], name, {type});
}
