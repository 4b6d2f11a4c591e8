/** Camera, picture library and picture editing of a played phone. What they make are copies of the sample's files. */
import { randomUUID } from 'node:crypto';
import * as fs from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { ROOT } from '../programs';
import { isIos, play } from './arguments';
import { Releasable } from './bridge';
import { onDrawing, onNewView, send } from './renderer';
import { viewOf } from './surface';
import type { View } from './view';

const PHOTO = 'pictures/seedling.png';
const CLIP = 'films/water-seedlings.mp4';

/**
 * Each call makes a new file under a random name, so the app may change or delete it without harm
 * to the sample. The extension changes only the name: a `jpg` still holds the bytes of the PNG
 * sample.
 */
function intoCache(sample: string, folder: string, extension: string): string {
  const place = join(play.disk, 'cache', folder);
  fs.mkdirSync(place, { recursive: true });
  const path = join(place, `${randomUUID()}.${extension}`);
  fs.copyFileSync(join(ROOT, 'server/src/content/media', sample), path);
  return pathToFileURL(path).href;
}

interface Size {
  readonly width: number;
  readonly height: number;
}

/**
 * Throws if the file isn't there. The size is the same for every file and isn't read from it.
 */
function sizeOf(uri: string): Size {
  fs.accessSync(fileURLToPath(uri));
  return { width: 3000, height: 4000 };
}

/**
 * Knows only its size. Saving copies the sample again and reports this size, whatever the file's
 * real one is.
 */
export class Picture extends Releasable {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    super();
  }
  async saveAsync({ format }: { readonly format: string }) {
    const uri = intoCache(PHOTO, 'ImageManipulator', format === 'png' ? 'png' : 'jpg');
    return { uri, width: this.width, height: this.height };
  }
}

/**
 * Holds one size that `crop` and `resize` replace in turn, each returning the context itself so
 * that calls can be chained. Each step therefore starts from the result of the one before.
 */
class Context extends Releasable {
  constructor(private size: Size) {
    super();
  }
  crop({ originX, originY, width, height }: Size & Record<'originX' | 'originY', number>) {
    // Of a width of 3000, a part 2500 wide may begin at 500 but not at 501. After a crop or a
    // resize the new size is the limit.
    if (originX + width > this.size.width || originY + height > this.size.height) {
      throw new Error('The part lies outside the picture');
    }
    return this.resize({ width, height });
  }
  resize(size: Size) {
    this.size = size;
    return this;
  }
  async renderAsync() {
    return new Picture(this.size.width, this.size.height);
  }
}

/** The user grants what is asked for, but for what the settings forbid. */
const granted = new Set<string>();
/**
 * Forbidding a name only stops later requests: what has been granted already stays granted.
 */
export const forbidden = new Set<string>();
const statusOf = (name: string) => ({ granted: granted.has(name), canAskAgain: !forbidden.has(name) });
/**
 * Builds the pair of functions from the name: "Camera" gives `getCameraPermissionsAsync` and
 * `requestCameraPermissionsAsync`. Modules that use the same name share one grant.
 */
const permission = (name: string) => ({
  [`get${name}PermissionsAsync`]: async () => statusOf(name),
  async [`request${name}PermissionsAsync`]() {
    if (!forbidden.has(name)) granted.add(name);
    return statusOf(name);
  },
});
function need(name: string): void {
  if (!granted.has(name)) throw new Error(`Missing permission: ${name}`);
}

/** Whether Android ends the app while its camera is open. The picture stays where the camera has put it. */
export const picker = { endsApp: false };

async function choose() {
  // Copied before the app may end, so the file is in the cache even when the promise never
  // settles.
  const uri = intoCache(PHOTO, 'ImagePicker', 'jpg');
  if (picker.endsApp) return new Promise(() => undefined);
  return { canceled: false, assets: [{ uri, mimeType: 'image/jpeg', ...sizeOf(uri) }] };
}

export const CAMERA = 'ViewManagerAdapter_ExpoCamera';
/**
 * `record` needs `isReady` true and `isDeaf` not true; each opening that completes sets them so.
 * `endRecording` belongs to the latest recording.
 */
export const camera: { isReady?: boolean; isDeaf?: boolean; endRecording?: () => void } = {};

function open(view: View): void {
  need('Camera');
  camera.isReady = false;
  setTimeout(() => {
    // By now another drawing may have removed or replaced the view. Only the one still on the
    // screen becomes ready.
    if (seen?.tag !== view.tag) return;
    Object.assign(camera, { isReady: true, isDeaf: false });
    send(view, 'topCameraReady', {});
  });
}

/**
 * The camera's view as of the latest drawing. Views are compared by tag.
 */
let seen: View | undefined;
onDrawing(() => {
  // The former view is kept before `seen` is overwritten, as the cases below compare the two. On
  // Android, going from tag 7 straight to 9 leaves the camera unready, while a drawing without any
  // camera in between lets 9 open. Turning the camera around opens it again on Android only.
  const [before, view] = [seen, viewOf(CAMERA)];
  seen = view;
  if (!view) camera.isReady = false;
  else if (view.tag !== before?.tag) {
    // The view that goes closes every camera of an Android app, also the one that the new view has opened by then.
    if (isIos || !before) open(view);
    else camera.isReady = false;
  } else if (!isIos && view.props.facing !== before.props.facing) open(view);
});

// Nothing is fetched for a picture from the network; one on the device has to be there.
onNewView('ViewManagerAdapter_ExpoImage', (view) => {
  // A source may be one object or a list, of which the first counts. Without one the address is
  // empty, and no load is told.
  const [source] = [view.props.source].flat();
  const url = String(Reflect.get(Object(source), 'uri') ?? '');
  if (url.startsWith('file:')) sizeOf(url);
  if (url) send(view, 'topLoad', { source: { url, width: 400, height: 300 } });
});

export const PICTURE_MODULES = {
  ExpoCamera: {
    ...permission('Camera'),
    ...permission('Microphone'),
    ViewPrototypes: {
      ExpoCamera: {
        // What is thrown in here rejects the promise. Otherwise it stays pending until
        // `stopRecording`, and only then is the clip copied.
        record: () =>
          new Promise((resolve) => {
            need('Microphone');
            if (!camera.isReady || viewOf(CAMERA)?.props.mode !== 'video')
              throw new Error('The camera can’t film');
            if (camera.isDeaf) throw new Error('A clip without sound');
            camera.endRecording = () => resolve({ uri: intoCache(CLIP, 'Camera', isIos ? 'mov' : 'mp4') });
          }),
        stopRecording: async () => camera.endRecording?.(),
      },
    },
  },
  ExponentImagePicker: {
    ...permission('Camera'),
    ...permission('MediaLibrary'),
    launchImageLibraryAsync: choose,
    launchCameraAsync: () => {
      need('Camera');
      return choose();
    },
  },
  ExpoImage: {},
  ExpoImageManipulator: {
    // An address has to lead to an existing file. Of a picture only the size is taken over, so
    // editing leaves the picture itself as it was.
    manipulate: (source: string | Picture) =>
      new Context(
        typeof source === 'string' ? sizeOf(source) : { width: source.width, height: source.height },
      ),
  },
};

/**
 * "Load" becomes `topLoad`, handled by `onLoad`. The first has to match the name that `send` is
 * given above.
 */
const viewConfig = (props: readonly string[], events: readonly string[]) => ({
  validAttributes: Object.fromEntries(props.map((name) => [name, true])),
  directEventTypes: Object.fromEntries(
    events.map((name) => [`top${name}`, { registrationName: `on${name}` }]),
  ),
});

/** What the toolkit's views take and tell, as far as it is played. */
export const getViewConfig = (module: string) =>
  module === 'ExpoCamera'
    ? viewConfig(['mode', 'facing', 'barcodeScannerEnabled'], ['CameraReady', 'BarcodeScanned'])
    : viewConfig(['source', 'contentFit'], module === 'ExpoImage' ? ['Load'] : []);
