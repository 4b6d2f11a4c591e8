// Only a worker may write into a file where it stands; a page writes a copy of the whole file for each change.
const WORKER = `
  onmessage = async ({ data: { id, path, text } }) => {
    try {
      const names = path.split('/').filter(Boolean);
      const name = names.pop();
      let folder = await navigator.storage.getDirectory();
      for (const part of names) folder = await folder.getDirectoryHandle(part);
      const file = await folder.getFileHandle(name, { create: true });
      const access = await file.createSyncAccessHandle();
      try {
        access.write(new TextEncoder().encode(text), { at: access.getSize() });
        access.flush();
      } finally {
        access.close();
      }
      postMessage({ id });
    } catch (error) {
      postMessage({ id, problem: String(error) });
    }
  };
`;

interface Done {
  readonly id: number;
  readonly problem?: string;
}

let worker: Worker | undefined;
let count = 0;
const waiting = new Map<number, (problem?: string) => void>();

function startWorker(): Worker {
  const started = new Worker(URL.createObjectURL(new Blob([WORKER], { type: 'text/javascript' })));
  started.onmessage = ({ data }: MessageEvent<Done>) => {
    waiting.get(data.id)?.(data.problem);
    waiting.delete(data.id);
  };
  return started;
}

export function appendInPlace(path: string, text: string): Promise<void> {
  worker ??= startWorker();
  const id = ++count;
  worker.postMessage({ id, path, text });
  return new Promise((resolve, reject) => {
    waiting.set(id, (problem) => (problem ? reject(new Error(problem)) : resolve()));
  });
}
