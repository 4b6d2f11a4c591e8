/*
 * Shows sheets, selects and the small triangle, most of them waiting for a touch. Opener provides
 * close and note, and the wrappers keep the chosen value or picture, so that a choice stays
 * visible once the sheet is gone.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { GalleryIcon, PhotoIcon } from '../icons/icons';
import { CachedImage } from '../pictures/CachedImage';
import { BottomSheetSelect } from '../selects/BottomSheetSelect';
import { SelectBox } from '../selects/SelectBox';
import { Triangle, type TriangleDirection } from '../selects/Triangle';
import { BottomSheet } from '../sheets/BottomSheet';
import { ImageChooserSheet } from '../sheets/ImageChooserSheet';
import { Text } from '../text/Text';
import type { Family } from './family';
import { Opener } from './Opener';

/**
 * The label doubles as the value, so a preset such as "Garden and outdoor" has to be spelled
 * exactly like its label.
 */
const GROUPS = ['All shops', 'Garden and outdoor', 'Hardware and tools', 'Logistics', 'Head office'].map(
  (label) => ({ label, value: label }),
);
/**
 * Here the values are numbers, which shows the select with another value type than the strings
 * above.
 */
const WITH_ICONS = [
  { label: 'Pictures', value: 1, icon: GalleryIcon },
  { label: 'Camera', value: 2, icon: PhotoIcon },
];

const DIRECTIONS: readonly TriangleDirection[] = [
  'up',
  'down',
  'left',
  'right',
  'up-left',
  'up-right',
  'down-left',
  'down-right',
];

/**
 * Takes its props from the select itself, so the two stay in step. onChange is left out because
 * ChangingSelect supplies its own.
 */
interface ChangingSelectProps<T> extends Omit<ComponentProps<typeof BottomSheetSelect<T>>, 'onChange'> {}

function ChangingSelect<T>({ value: start, ...props }: ChangingSelectProps<T>) {
  // The value passed in is only the starting point: useState reads it on the first render, and
  // later choices live here. The select gets this state after the other props, so nothing in them
  // can override it.
  const [value, setValue] = useState(start);
  return (
    <View style={{ width: 230 }}>
      <BottomSheetSelect {...props} value={value} onChange={setValue} />
    </View>
  );
}

/**
 * Makes a button that opens a sheet with the given props. Whichever way the sheet is left is
 * written into the note.
 */
const sheet = (text: string, props: Omit<ComponentProps<typeof BottomSheet>, 'children' | 'label'>) => (
  <Opener
    text={text}
    draw={(close, note) => {
      // Returns a handler and does nothing yet by itself, so the same two steps serve both ways
      // out and differ only in the word noted.
      const answer = (name: string) => () => {
        note(name);
        close();
      };
      // The caller's props are spread after the two handlers, so a sample could replace them as
      // well as set the height or switch off the swipe.
      return (
        <BottomSheet
          label="A sheet"
          onOverlayPress={answer('touched')}
          onSwipeClose={answer('swiped')}
          {...props}
        >
          <Text style={{ padding: 20, fontSize: 16 }}>Drag me down, or touch beside me.</Text>
        </BottomSheet>
      );
    }}
  />
);

function PictureChoice() {
  // Undefined until a picture has been chosen, and until then no image is drawn below the button.
  const [path, setPath] = useState<string>();
  // The image stands beside the Opener and not inside its sheet, so it remains when the sheet
  // closes.
  return (
    <View style={{ gap: 10, alignItems: 'center' }}>
      <Opener
        text="Choose a picture"
        draw={(close, note) => (
          <ImageChooserSheet
            pictureOptions={{ width: 300, height: 200, cropping: true }}
            onChoose={(picture) => {
              note(`${picture.width} × ${picture.height}`);
              // Keeps the bare path; the file prefix is added only where CachedImage needs an
              // address.
              setPath(picture.path);
            }}
            onClose={close}
          />
        )}
      />
      {!!path && (
        <CachedImage
          url={`file://${path}`}
          accessibilityLabel="The chosen picture"
          style={{ width: 150, height: 100 }}
        />
      )}
    </View>
  );
}

export const sheets: Family = {
  title: 'Sheets and selects',
  ground: 'white',
  // The heights cover a small sheet and one of 5000, more than a usual window can hold. The
  // triangles are built from DIRECTIONS, so a direction added to that list gets its sample without
  // further work.
  controls: ({ mainColor }) => ({
    BottomSheet: {
      'with a drag handle': sheet('Open a sheet', { height: 260 }),
      'higher than the window': sheet('Open a high sheet', { height: 5000 }),
      'not to be dragged': sheet('Open a fixed sheet', { height: 160, disableCloseSwipe: true }),
    },
    ImageChooserSheet: {
      'library and camera': <PictureChoice />,
      'only the camera': (
        <Opener
          text="Take a picture"
          draw={(close) => (
            <ImageChooserSheet pictureOptions={{}} disableLibrary onChoose={close} onClose={close} />
          )}
        />
      ),
    },
    BottomSheetSelect: {
      'nothing chosen': <ChangingSelect data={GROUPS} />,
      'with a value': <ChangingSelect data={GROUPS} value="Garden and outdoor" />,
      'with icons': <ChangingSelect data={WITH_ICONS} value={2} bottomSheetHeight={160} />,
    },
    SelectBox: {
      'to be pressed': <SelectBox text="English" onPress={() => undefined} />,
      inert: <SelectBox text="A design with a long name" />,
    },
    Triangle: Object.fromEntries(
      DIRECTIONS.map((direction) => [
        direction,
        <Triangle key={direction} direction={direction} width={28} height={20} color={mainColor} />,
      ]),
    ),
  }),
};
