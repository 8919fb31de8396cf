// Sends the app's HTTP requests, like the network stacks of iOS and Android.
const http = require('node:http');
const {randomUUID} = require('node:crypto');

/**
 * Encodes the parts of a form and sets the `content-type` header. Files are sent as their URI, because the simulated
 * phone has no files.
 */
function encodeFormData(parts, requestHeaders) {
  const boundary = randomUUID();
  requestHeaders['content-type'] = `multipart/form-data; boundary=${boundary}`;
  const encodedParts = parts.map(({headers, string, uri}) => {
    const headerPairs = Array.isArray(headers) ? headers : Object.entries(headers);
    const headerLines = headerPairs.map(pair => `${pair.join(': ')}\r\n`);
    return `--${boundary}\r\n${headerLines.join('')}\r\n${string ?? uri}\r\n`;
  });
  return Buffer.from(`${encodedParts.join('')}--${boundary}--\r\n`);
}

function encodeBody({string, base64, formData} = {}, requestHeaders) {
  if (formData) return encodeFormData(formData, requestHeaders);
  if (base64 !== undefined) return Buffer.from(base64, 'base64');
  return string === undefined ? undefined : Buffer.from(string);
}

/**
 * Sends a request and returns it, or undefined if the phone is offline. Calls these `listener` functions:
 *
 * - `response` with the status code and the headers as JSON
 * - `chunk`, if given, with each chunk of the response body in Base64
 * - `end` once, with the whole response body, an error message, and whether the request timed out
 */
function sendRequest({method, url, headers = {}, data, responseType, timeout, isOnline}, listener) {
  let hasEnded = false;
  const end = (...result) => {
    if (!hasEnded) listener.end(...result);
    hasEnded = true;
  };
  const requestHeaders = Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [name.toLowerCase(), String(value)]),
  );
  const contentType = requestHeaders['content-type'];
  if (data?.formData && contentType && !contentType.startsWith('multipart/')) {
    throw new Error(`Form data is sent with the content type ${contentType}`);
  }
  const body = encodeBody(data ?? undefined, requestHeaders);
  if (!isOnline) {
    setTimeout(end, 0, undefined, 'The host is unreachable');
    return undefined;
  }
  const request = http.request(url, {method, headers: requestHeaders}, response => {
    const responseHeaders = Object.fromEntries(
      Object.entries(response.headers).map(([name, value]) => [name, [value].flat().join(', ')]),
    );
    listener.response(response.statusCode, JSON.stringify(responseHeaders));
    const chunks = [];
    response.on('data', chunk => {
      chunks.push(chunk);
      listener.chunk?.(chunk.toString('base64'));
    });
    response.on('end', () =>
      end(Buffer.concat(chunks).toString(responseType === 'base64' ? 'base64' : 'utf8'), null),
    );
    response.on('error', error => end(undefined, error.message));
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

module.exports = {sendRequest};
