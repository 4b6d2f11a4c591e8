/** What has begun to arrive. */
export interface Answer extends Pick<Response, 'ok' | 'status' | 'text' | 'arrayBuffer'> {
  readonly headers: Pick<Headers, 'get'>;
}

const textOf = (content: string | ArrayBuffer): string =>
  typeof content === 'string' ? content : new TextDecoder().decode(content);

const bytesOf = (content: string | ArrayBuffer): ArrayBuffer =>
  typeof content === 'string' ? new TextEncoder().encode(content).buffer : content;

/**
 * Asks with the older of the phone's two clients. The newer one, which is `fetch`, never says on an iPhone that an answer
 * has broken off; but it alone can send files.
 */
export function ask(
  url: string,
  request: RequestInit & { readonly method: string },
  wantsBytes: boolean,
): Promise<Answer> {
  const { method, headers, body, signal } = request;
  if (body && typeof body !== 'string') return fetch(url, request);

  const client = new XMLHttpRequest();
  client.open(method, url);
  // As a text, bytes would arrive damaged.
  if (wantsBytes) client.responseType = 'arraybuffer';
  client.withCredentials = request.credentials !== 'omit';
  new Headers(headers).forEach((value, name) => {
    client.setRequestHeader(name, value);
  });
  const content = new Promise<string | ArrayBuffer>((resolve, reject) => {
    client.onload = () => {
      // Android gives what has come of an answer that was cut short. The length may be that of a compressed answer.
      const length = client.getResponseHeader('content-encoding')
        ? 0
        : client.getResponseHeader('content-length');
      if (wantsBytes && client.response.byteLength < Number(length))
        reject(new Error('The answer was cut short'));
      else resolve(client.response);
    };
    for (const end of ['error', 'timeout', 'abort']) {
      client.addEventListener(end, () => reject(new Error(`The request has ended: ${end}`)));
    }
  });
  signal?.addEventListener('abort', () => client.abort());
  client.send(body);
  return new Promise((resolve, reject) => {
    content.catch(reject);
    // Told of it before the request is sent, the client would hand over large texts in thousands of pieces.
    client.onreadystatechange = () => {
      if (client.readyState !== XMLHttpRequest.HEADERS_RECEIVED) return;
      const { status } = client;
      resolve({
        status,
        ok: status >= 200 && status < 300,
        headers: { get: (name) => client.getResponseHeader(name) },
        text: async () => textOf(await content),
        arrayBuffer: async () => bytesOf(await content),
      });
    };
  });
}
