/** What has begun to arrive. */
export interface Answer extends Pick<Response, 'ok' | 'status' | 'text'> {
  readonly headers: Pick<Headers, 'get'>;
}

/**
 * Asks with the older of the phone's two clients. The newer one, which is `fetch`, never says on an iPhone that an answer
 * has broken off; but it alone can send files.
 */
export function ask(url: string, request: RequestInit & { readonly method: string }): Promise<Answer> {
  const { method, headers, body, signal } = request;
  if (body && typeof body !== 'string') return fetch(url, request);

  const client = new XMLHttpRequest();
  client.open(method, url);
  client.withCredentials = request.credentials !== 'omit';
  new Headers(headers).forEach((value, name) => {
    client.setRequestHeader(name, value);
  });
  const text = new Promise<string>((resolve, reject) => {
    client.onload = () => resolve(client.responseText);
    for (const end of ['error', 'timeout', 'abort']) {
      client.addEventListener(end, () => reject(new Error(`The request has ended: ${end}`)));
    }
  });
  signal?.addEventListener('abort', () => client.abort());
  client.send(body);
  return new Promise((resolve, reject) => {
    text.catch(reject);
    // Told of it before the request is sent, the client would hand over large texts in thousands of pieces.
    client.onreadystatechange = () => {
      if (client.readyState !== XMLHttpRequest.HEADERS_RECEIVED) return;
      const { status } = client;
      resolve({
        status,
        ok: status >= 200 && status < 300,
        headers: { get: (name) => client.getResponseHeader(name) },
        text: () => text,
      });
    };
  });
}
