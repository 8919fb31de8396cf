import {dropNulls} from './responses';

/** A value to stand in a page's script, which no text in it can end. */
export const toScriptLiteral = (value: unknown) => JSON.stringify(value ?? null).replace(/</g, '\\u003c');

const entities: {[character: string]: string} = {'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;'};

/** A text to stand in a page's markup. */
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, character => entities[character] ?? '');

/** What a page sent as JSON. A page may send anything: what is no record comes out as nothing. */
export function parsePageMessage(text: string): {[name: string]: unknown} | undefined {
  try {
    const message: unknown = dropNulls(JSON.parse(text));
    return typeof message === 'object' && message && !Array.isArray(message) ? {...message} : undefined;
  } catch {
    return undefined;
  }
}
