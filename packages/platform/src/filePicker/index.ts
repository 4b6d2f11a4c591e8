import { type HttpRequest, sendHttp } from '../http';
import { chooseFiles } from './chooseFiles';
import type { PickerCallbacks, PickerOptions, Resize, StoredFile } from './types';

export type { PickerOptions, Resize, StoredFile };

/** The service that stores what authors choose. Its refusals carry a `code`. */
export interface FilePicker {
  /** Offers the device's own files; the service is told of the other sources that were asked for. */
  readonly open: (options: PickerOptions & PickerCallbacks) => void;
  readonly transform: (url: string, options: { readonly resize?: Resize }) => string;
  readonly storeURL: (url: string) => Promise<StoredFile>;
  readonly remove: (handle: string) => Promise<void>;
}

const isStoredFile = (body: unknown): body is StoredFile =>
  typeof Reflect.get(Object(body), 'url') === 'string';

function createFilePicker(address: string, key: string): FilePicker {
  async function ask(method: string, path: string, rest?: Pick<HttpRequest, 'query' | 'body'>) {
    const outcome = await sendHttp({
      method,
      url: address + path,
      headers: { 'x-picker-key': key },
      ...rest,
    });
    if (outcome.kind === 'unanswered') throw new Error('The file service has not answered');
    if (outcome.status >= 200 && outcome.status < 300) return outcome.body;
    const code: unknown = Reflect.get(Object(outcome.body), 'code');
    throw Object.assign(new Error(`The file service has answered ${outcome.status}`), { code });
  }

  async function store(request: Pick<HttpRequest, 'query' | 'body'>): Promise<StoredFile> {
    const body = await ask('POST', '/files', request);
    if (isStoredFile(body)) return body;
    throw new Error('The file service has named no file');
  }

  async function upload(options: PickerOptions): Promise<readonly StoredFile[]> {
    const files = await chooseFiles([options.accept ?? []].flat());
    return Promise.all(
      files.map((file) =>
        store({ query: { name: file.name, options: JSON.stringify(options) }, body: { kind: 'file', file } }),
      ),
    );
  }

  return {
    open({ onUploadDone, onFileUploadFailed, onCancel, ...options }) {
      upload(options).then(
        (filesUploaded) => (filesUploaded.length > 0 ? onUploadDone({ filesUploaded }) : onCancel()),
        onFileUploadFailed,
      );
    },
    transform: (url, { resize = {} }) =>
      `${address}/resized?url=${encodeURIComponent(url)}&resize=${encodeURIComponent(JSON.stringify(resize))}`,
    storeURL: (url) => store({ query: { url } }),
    remove: async (handle) => {
      await ask('DELETE', '/files', { query: { handle } });
    },
  };
}

/** Throws in a build that has no account with the service. */
export function getFilePicker(): FilePicker {
  const __FILE_PICKER_KEY__ = process.env.EXPO_PUBLIC_FILE_PICKER_KEY;
  const address = process.env.EXPO_PUBLIC_FILE_PICKER_URL;
  if (!__FILE_PICKER_KEY__ || !address) throw new Error('This build has no file picker');
  return createFilePicker(address, __FILE_PICKER_KEY__);
}
