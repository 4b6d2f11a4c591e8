import type { Answer, Question } from './client';

/** Asks for a file: as a text, its bytes would arrive damaged. */
export function askForBytes(url: string, { method, headers, body, credentials, signal }: Question) {
  const client = new XMLHttpRequest();
  client.open(method, url);
  client.responseType = 'arraybuffer';
  client.withCredentials = credentials !== 'omit';
  new Headers(headers).forEach((value, name) => {
    client.setRequestHeader(name, value);
  });
  const content = new Promise<ArrayBuffer>((resolve, reject) => {
    client.onload = () => {
      // Android gives what has come of an answer that was cut short. The length may be that of a compressed answer.
      const length = client.getResponseHeader('content-encoding')
        ? 0
        : client.getResponseHeader('content-length');
      if (client.response.byteLength < Number(length)) reject(new Error('The answer was cut short'));
      else resolve(client.response);
    };
    for (const end of ['error', 'timeout', 'abort']) {
      client.addEventListener(end, () => reject(new Error(`The request has ended: ${end}`)));
    }
  });
  signal?.addEventListener('abort', () => client.abort());
  client.send(typeof body === 'string' ? body : undefined);
  return new Promise<Answer>((resolve, reject) => {
    content.catch(reject);
    client.onreadystatechange = () => {
      if (client.readyState !== XMLHttpRequest.HEADERS_RECEIVED) return;
      const { status } = client;
      resolve({
        status,
        ok: status >= 200 && status < 300,
        headers: { get: (name) => client.getResponseHeader(name) },
        text: async () => new TextDecoder().decode(await content),
        arrayBuffer: () => content,
      });
    };
  });
}
