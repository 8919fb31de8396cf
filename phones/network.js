// The network as a phone's system has it: Node.js sends what the client hands over.
const http = require('node:http');
const {randomUUID} = require('node:crypto');

/** Nothing is on the phone's disk, so a file is sent by its name. */
function makeForm(parts, headers) {
  const boundary = randomUUID();
  headers['content-type'] = `multipart/form-data; boundary=${boundary}`;
  const texts = parts.map(({headers: own, string, uri}) => {
    const lines = (Array.isArray(own) ? own : Object.entries(own)).map(pair => `${pair.join(': ')}\r\n`);
    return `--${boundary}\r\n${lines.join('')}\r\n${string ?? uri}\r\n`;
  });
  return Buffer.from(`${texts.join('')}--${boundary}--\r\n`);
}

function bodyOf({string, base64, formData} = {}, headers) {
  if (formData) return makeForm(formData, headers);
  if (base64 !== undefined) return Buffer.from(base64, 'base64');
  return string === undefined ? undefined : Buffer.from(string);
}

/**
 * Tells the listener of the `response`, of each `piece` if it wants them, and at last of the `end` with the whole body or
 * an error. Returns what `abort` takes.
 */
function send({method, url, headers = {}, data, responseType, timeout, isOnline}, listener) {
  let isDone = false;
  const end = (...result) => {
    if (!isDone) listener.end(...result);
    isDone = true;
  };
  const sent = Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [name.toLowerCase(), String(value)]),
  );
  const isForm = Boolean(data?.formData);
  if (isForm && sent['content-type'] && !sent['content-type'].startsWith('multipart/')) {
    throw new Error(`A form is sent as ${sent['content-type']}`);
  }
  const body = bodyOf(data ?? undefined, sent);
  if (!isOnline) {
    setTimeout(end, 0, undefined, 'The host is out of reach');
    return undefined;
  }
  const request = http.request(url, {method, headers: sent}, reply => {
    const received = Object.entries(reply.headers).map(([name, value]) => [name, [value].flat().join(', ')]);
    listener.response(reply.statusCode, JSON.stringify(Object.fromEntries(received)));
    const pieces = [];
    reply.on('data', piece => {
      pieces.push(piece);
      listener.piece?.(piece.toString('base64'));
    });
    reply.on('end', () =>
      end(Buffer.concat(pieces).toString(responseType === 'base64' ? 'base64' : 'utf8'), null),
    );
    reply.on('error', error => end(undefined, error.message));
  });
  request.on('error', error => end(undefined, error.message));
  if (timeout) {
    request.setTimeout(timeout, () => {
      end(undefined, 'timeout', true);
      request.destroy();
    });
  }
  if (body) request.setHeader('content-length', body.length);
  request.end(body);
  return request;
}

module.exports = {send};
