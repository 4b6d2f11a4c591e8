/*
 * Shows the editor of an unsent discussion and the chooser between several, in boxes of a phone's
 * width. The editor follows the store, so what is written there comes back to it; the chooser gets
 * a fixed list.
 */
import { selectDiscussion } from '@meridane/core/discussions/selectors';
import { View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { DiscussionInCreationEditor } from '../discussions/DiscussionInCreationEditor';
import { DiscussionsInCreationChooser } from '../discussions/DiscussionsInCreationChooser';
import { useAppSelector } from '../state/hooks';
import type { Family } from './family';

const PHONE = { width: 320, height: 190 };
const EMPTY = { _id: 'cgallery', temp: true };
const BEGUN = ['Who has the key to the shed?', undefined, 'About the new till'].map((title, index) => ({
  _id: `cgallery${index}`,
  title,
}));

function Editor() {
  const { mainColor, mainColorText } = useDesign();
  // Looks the discussion up by the id that `EMPTY` carries. Until the store holds one under that
  // id, `EMPTY` itself is edited, so both must keep the same id.
  const written = useAppSelector((state) => selectDiscussion(state, EMPTY._id));
  return (
    <View style={PHONE}>
      <DiscussionInCreationEditor discussionInCreation={written ?? EMPTY} {...{ mainColor, mainColorText }} />
    </View>
  );
}

export const discussions: Family = {
  title: 'Discussions being written',
  controls: ({ mainColor }) => ({
    DiscussionInCreationEditor: { 'sent empty, it says so': <Editor /> },
    DiscussionsInCreationChooser: {
      'one has no title yet': (
        <View style={PHONE}>
          <DiscussionsInCreationChooser discussionsInCreation={BEGUN} lessonId="" mainColor={mainColor} />
        </View>
      ),
    },
  }),
};
