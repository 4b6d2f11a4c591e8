// A service worker that plays the phone's file server; `packages/platform/src/fileServer` tells it what to serve.
// It reads the files by itself: a page that waits for one may be holding up the app's thread.

const SERVED = /^\/served\/(\d+)(\/.*)?$/;

/** Those that a page is refused without. For all others the browser's own guess does. */
const TYPES = new Map(
  Object.entries({
    html: 'text/html',
    htm: 'text/html',
    xhtml: 'application/xhtml+xml',
    css: 'text/css',
    js: 'text/javascript',
    mjs: 'text/javascript',
    json: 'application/json',
    xml: 'application/xml',
    svg: 'image/svg+xml',
    vtt: 'text/vtt',
    wasm: 'application/wasm',
  }),
);

/** The app's page is isolated, and frames only pages that are too. */
const answer = (status, body, headers) =>
  new Response(body, {
    status,
    headers: { 'Cross-Origin-Embedder-Policy': 'credentialless', 'Cache-Control': 'no-store', ...headers },
  });

/** No name leads upwards or holds a slash: the file system refuses those. */
async function readFile(names) {
  let folder = await navigator.storage.getDirectory();
  for (const name of names.slice(0, -1).filter(Boolean)) folder = await folder.getDirectoryHandle(name);
  return (await folder.getFileHandle(names.at(-1) || 'index.html')).getFile();
}

/** Players ask for a film piece by piece. */
function answerWith(file, range) {
  const type =
    TYPES.get(file.name.split('.').at(-1).toLowerCase()) ?? (file.type || 'application/octet-stream');
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if (!from && !to) return answer(200, file, { ...headers, 'Content-Length': file.size });
  const start = from ? Number(from) : Math.max(0, file.size - Number(to));
  const end = from && to ? Math.min(Number(to) + 1, file.size) : file.size;
  if (start >= end) return answer(416, null, { 'Content-Range': `bytes */${file.size}` });
  return answer(206, file.slice(start, end), {
    ...headers,
    'Content-Length': end - start,
    'Content-Range': `bytes ${start}-${end - 1}/${file.size}`,
  });
}

async function serve(request, address) {
  try {
    const { folder, port } = JSON.parse(await (await readFile(['served.json'])).text());
    // On a phone the folder is the root: there "/style.css" is a file of the package too.
    const [, asked = port, path = '/'] = SERVED.exec(address.pathname) ?? ['', port, address.pathname];
    if (Number(asked) !== port) return answer(404, 'Not found');
    const file = await readFile([...folder.split('/'), ...path.split('/').map(decodeURIComponent)]);
    return answerWith(file, request.headers.get('Range'));
  } catch {
    return answer(404, 'Not found');
  }
}

self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('fetch', (event) => {
  const address = new URL(event.request.url);
  if (address.origin === self.location.origin) event.respondWith(serve(event.request, address));
});
