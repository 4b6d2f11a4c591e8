/*
 * Edits the title of one unposted discussion and sends it. The text is not kept here: typing
 * dispatches an updated record, and the field shows whatever title comes back through the props.
 * Local state holds just the flag for the hint about a missing title. Sending hands the record to
 * `createDiscussion` and then ends the creation with `cancelAddDiscussion`.
 */
import { cancelAddDiscussion } from '@meridane/core/discussions/actions';
import type { DiscussionRecord } from '@meridane/core/discussions/records';
import { createDiscussion, updateDiscussion } from '@meridane/core/discussions/thunks';
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, TextInput, View } from 'react-native';
import { Button } from '../buttons/Button';
import { colors } from '../design/colors';
import { NO_OUTLINE } from '../design/noOutline';
import { useTranslation } from '../i18n/useTranslation';
import { Announcement } from '../notices/Announcement';
import { useAppDispatch } from '../state/hooks';
import { FONT } from '../text/font';

/** The same in every language. */
const TITLE_HINT = "Merci d'entrer le contenu du commentaire";

interface EditorProps {
  readonly discussionInCreation: DiscussionRecord;
  readonly mainColor: string;
  readonly mainColorText: string;
}

/** Each keystroke goes to the store, so that the text outlives a restart. */
export function DiscussionInCreationEditor(props: EditorProps) {
  const { discussionInCreation: discussion, mainColor, mainColorText } = props;
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const [compulsoryTitle, setCompulsoryTitle] = useState(false);
  // Typing takes the hint away at once. The record is copied with its new title, so its other
  // fields go along unchanged.
  const write = (title: string) => {
    setCompulsoryTitle(false);
    dispatch(updateDiscussion({ ...discussion, title }));
  };
  // An empty or absent title stops here and brings up the hint, with nothing dispatched.
  // `LayoutAnimation` applies to the next layout change, so it has to be set up before the
  // dispatch that ends the creation.
  const send = () => {
    if (!discussion.title) return setCompulsoryTitle(true);
    dispatch(createDiscussion(discussion));
    LayoutAnimation.easeInEaseOut();
    dispatch(cancelAddDiscussion());
  };
  // `?? ''` keeps the field controlled while the record has no title yet.
  return (
    <View style={styles.page}>
      <View style={styles.box}>
        <TextInput
          multiline
          allowFontScaling={false}
          accessibilityLabel={t('global-user:comment.createNewMessage')}
          value={discussion.title ?? ''}
          onChangeText={write}
          style={styles.field}
        />
        {compulsoryTitle && <Announcement text={TITLE_HINT} style={styles.hint} />}
      </View>
      <Button
        label={t('global-user:send')}
        wrapperHeight={40}
        bgColor={mainColor}
        textColor={mainColorText}
        textStyle={styles.send}
        onPress={send}
      />
    </View>
  );
}

/**
 * The box takes the width that the button leaves. The field grows with its text from 60 to 160.
 * `FONT` and `NO_OUTLINE` are spread last, so their values win over the same keys above them.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 10,
    padding: 12,
    backgroundColor: colors.calm,
  },
  box: { flex: 1, paddingHorizontal: 16, paddingVertical: 10, borderRadius: 20, backgroundColor: 'white' },
  field: {
    minHeight: 60,
    maxHeight: 160,
    padding: 0,
    fontSize: 14,
    color: colors.darkText,
    textAlignVertical: 'top',
    ...FONT,
    ...NO_OUTLINE,
  },
  hint: { marginTop: 4, fontSize: 12, color: colors.danger },
  send: { fontSize: 14 },
});
