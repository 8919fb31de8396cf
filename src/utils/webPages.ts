import {dropNulls} from './dropNulls';

/** Converts a value to JavaScript for a web page. Escapes "<", because "</script>" in a string would end the script. */
export const toScriptLiteral = (value: unknown) => JSON.stringify(value ?? null).replace(/</g, '\\u003c');

const entities: {[character: string]: string} = {'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;'};

export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, character => entities[character] ?? '');

/** Parses a JSON message from a web page. Returns undefined if it isn't an object. */
export function parsePageMessage(text: string): {[name: string]: unknown} | undefined {
  try {
    const message: unknown = dropNulls(JSON.parse(text));
    return typeof message === 'object' && message && !Array.isArray(message) ? {...message} : undefined;
  } catch {
    return undefined;
  }
}
